using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

/// <summary>A state machine with machines below it. Ticks and events go down to the first enabled one; the graphs above it stand still.</summary>
public interface IFsm : IDisposable
{
    string Name { get; }

    /// <summary>The name of the first enabled machine below this one, or "Main".</summary>
    string FsmEnabled { get; }

    IFsm? Parent { get; }

    bool IsEnabled { get; }

    /// <summary>Reads the graphs of the whole hierarchy and leaves it disabled.</summary>
    void Initialize();

    void Tick(float deltaTime);

    /// <summary>Enters this machine's start state, inside the call.</summary>
    void Enable();

    /// <summary>Stops this machine and all below it.</summary>
    void Disable();

    /// <summary>Hands over the object that drives the machine.</summary>
    void SetReferences(object? controller);

    void SendEvent(string eventName);

    /// <summary>The global setters reach this machine and all below it.</summary>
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
