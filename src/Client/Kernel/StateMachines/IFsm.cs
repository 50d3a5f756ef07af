using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// A state machine with machines below it. Ticks and events go down to the first enabled one; the graphs above it stand still.
public interface IFsm : IDisposable
{
    string Name { get; }

    /// The name of the first enabled machine below this one, or "Main".
    string FsmEnabled { get; }

    IFsm? Parent { get; }

    bool IsEnabled { get; }

    /// Reads the graphs of the whole hierarchy and leaves it disabled.
    void Initialize();

    void Tick(float deltaTime);

    /// Enters this machine's start state, inside the call.
    void Enable();

    /// Stops this machine and all below it.
    void Disable();

    /// Hands over the object that drives the machine.
    void SetReferences(object? controller);

    void SendEvent(string eventName);

    /// The global setters reach this machine and all below it.
    void SetGlobalFloat(string parameterName, float value);
    void SetGlobalInt(string parameterName, int value);
    void SetGlobalString(string parameterName, string value);
    void SetGlobalBool(string parameterName, bool value);

    void SetFloat(string parameterName, float value);
    void SetInt(string parameterName, int value);
    void SetString(string parameterName, string value);
    void SetBool(string parameterName, bool value);
    void SetVector3(string parameterName, Vector3 value);
    void SetQuaternion(string parameterName, Quaternion value);
    void SetGameObject(string parameterName, Node? value);

    float GetFloat(string parameterName);
    int GetInt(string parameterName);
    string GetString(string parameterName);
    bool GetBool(string parameterName);
}
