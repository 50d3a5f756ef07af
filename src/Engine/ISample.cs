using Autofac;

namespace Gorvash.Engine;

/// <summary>A scene or screen that opens alone, with sample data, to be looked at.</summary>
public interface ISample
{
    string Name { get; }

    /// <summary>Seconds that the sample runs before its picture is taken, unless the command line says otherwise.</summary>
    float ShotAfter => 1;

    /// <summary>Whether the picture may be taken now. Asked from `ShotAfter` on, until it is true or the wait gets too long.</summary>
    bool IsGoodMoment(NodeTree tree) => true;

    /// <summary>Binds the services of its scene.</summary>
    void Install(ContainerBuilder builder) { }

    void Build(Scene scene);
}
