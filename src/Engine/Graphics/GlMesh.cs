using Raylib_cs;

namespace Gorvash.Engine;

/// Corners and indices on the graphics card.
sealed unsafe class GlMesh : IDisposable
{
    readonly uint array, corners, indices;

    /// Leaves it bound, so that the caller can say what a corner holds. Without corners it is filled later, again and again.
    public GlMesh(void* cornerData, int cornerBytes, ReadOnlySpan<ushort> indexData)
    {
        array = Rlgl.LoadVertexArray();
        Bind();
        corners = Rlgl.LoadVertexBuffer(cornerData, cornerBytes, cornerData is null);
        fixed (ushort* first = indexData) indices = Rlgl.LoadVertexBufferElement(first, indexData.Length * sizeof(ushort), false);
    }

    public void Bind() => Rlgl.EnableVertexArray(array);

    public void Fill<T>(int first, ReadOnlySpan<T> data) where T : unmanaged
    {
        fixed (T* from = data) Rlgl.UpdateVertexBuffer(corners, from, data.Length * sizeof(T), first * sizeof(T));
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(array);
        Rlgl.UnloadVertexBuffer(corners);
        Rlgl.UnloadVertexBuffer(indices);
    }
}
