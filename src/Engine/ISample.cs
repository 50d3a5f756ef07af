using Autofac;

namespace Gorvash.Engine;

/// A scene or screen that opens alone, with sample data, to be looked at.
public interface ISample
{
    string Name { get; }

    /// How long it runs before its picture is taken, unless told otherwise.
    float ShotAfter => 1;

    /// After that time, and for a while at most, the picture waits for a moment of which this says yes.
    bool IsGoodMoment(NodeTree tree) => true;

    /// Binds the services of its scene.
    void Install(ContainerBuilder builder) { }

    void Build(Scene scene);
}
