using Autofac;

namespace Gorvash.Engine;

/// A scene or screen that opens alone, with sample data, to be looked at.
public interface ISample
{
    string Name { get; }

    /// How long it runs before its picture is taken, unless told otherwise.
    float ShotAfter => 1;

    /// Binds the services of its scene.
    void Install(ContainerBuilder builder) { }

    void Build(Scene scene);
}
