using Autofac;

namespace Gorvash.Engine;

/// <summary>A scene or screen that opens alone, with sample data, to be looked at.</summary>
public interface ISample
{
    string Name { get; }

    /// <summary>How long it runs before its picture is taken, unless told otherwise.</summary>
    float ShotAfter => 1;

    /// <summary>After that time, and for a while at most, the picture waits for a moment of which this says yes.</summary>
    bool IsGoodMoment(NodeTree tree) => true;

    /// <summary>Binds the services of its scene.</summary>
    void Install(ContainerBuilder builder) { }

    void Build(Scene scene);
}
