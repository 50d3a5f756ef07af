using Autofac;

namespace Gorvash.Client.Kernel;

/// Binds the services of one feature. Every class of the client that derives from this is found and installed.
abstract class FeatureInstaller : Module;
