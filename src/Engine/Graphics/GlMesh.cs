using Raylib_cs;

namespace Gorvash.Engine;

/// <summary>Corners and indices on the graphics card.</summary>
sealed unsafe class GlMesh : IDisposable
{
    readonly uint _array, _corners, _indices;

    /// <summary>
    /// Leaves the mesh bound, so that the caller can declare its attributes.
    /// If `cornerData` is null, the mesh starts without data and is refilled with `Fill`.
    /// </summary>
    public GlMesh(void* cornerData, int cornerBytes, ReadOnlySpan<ushort> indexData)
    {
        _array = Rlgl.LoadVertexArray();
        Bind();
        _corners = Rlgl.LoadVertexBuffer(cornerData, cornerBytes, cornerData is null);
        fixed (ushort* first = indexData) _indices = Rlgl.LoadVertexBufferElement(first, indexData.Length * sizeof(ushort), false);
    }

    public void Bind() => Rlgl.EnableVertexArray(_array);

    public void Fill<T>(int first, ReadOnlySpan<T> data) where T : unmanaged
    {
        fixed (T* from = data) Rlgl.UpdateVertexBuffer(_corners, from, data.Length * sizeof(T), first * sizeof(T));
    }

    public void Dispose()
    {
        Rlgl.UnloadVertexArray(_array);
        Rlgl.UnloadVertexBuffer(_corners);
        Rlgl.UnloadVertexBuffer(_indices);
    }
}
