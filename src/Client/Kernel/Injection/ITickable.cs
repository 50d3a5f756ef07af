namespace Gorvash.Client.Kernel;

/// A service with work to do in every picture.
public interface ITickable
{
    void Tick(float deltaTime);
}
