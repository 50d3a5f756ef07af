using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A state machine with sub-machines. Ticks and events go to the first enabled one, while the graphs above it pause.</summary>
public interface IFsm : IDisposable
{
    string Name { get; }

    /// <summary>The name of the first enabled machine below this one, or "Main".</summary>
    string FsmEnabled { get; }

    IFsm? Parent { get; }

    bool IsEnabled { get; }

    /// <summary>Loads the graphs of this machine and all its sub-machines. All of them are disabled afterwards.</summary>
    void Initialize();

    void Tick(float deltaTime);

    /// <summary>Enables this machine, and enters its start state before the method returns.</summary>
    void Enable();

    /// <summary>Stops this machine and all below it.</summary>
    void Disable();

    /// <summary>Gives the machine a reference to the object that controls it.</summary>
    void SetReferences(object? controller);

    void SendEvent(string eventName);

    /// <summary>Sets a variable in this machine and in all its sub-machines, as the other `SetGlobal` methods do.</summary>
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
