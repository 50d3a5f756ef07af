namespace Gorvash.Sim;

/// Marks the entity that manages nav-mesh cost modifiers.
[FrameData(857)]
public partial struct NavMeshModifierManager : ISingleton;
