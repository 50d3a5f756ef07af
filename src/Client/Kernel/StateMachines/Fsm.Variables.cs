/*
 * Lets C# code read and write the variables of a machine's graph by name. The typed accessors go
 * through `Find`, directly or by way of `Expect`, which also logs a failed lookup. A failed write
 * changes nothing, and a failed read returns 0, "" or false.
 */
using System.Numerics;
using Gorvash.Engine;

namespace Gorvash.Client.Kernel;

public partial class Fsm
{
    public void SetGlobalFloat(string parameterName, float value) => SetGlobal(parameterName, value);

    public void SetGlobalInt(string parameterName, int value) => SetGlobal(parameterName, value);

    public void SetGlobalString(string parameterName, string value) => SetGlobal(parameterName, value);

    public void SetGlobalBool(string parameterName, bool value) => SetGlobal(parameterName, value);

    public void SetFloat(string parameterName, float value) => Expect<float>(parameterName)?.Value = value;

    public void SetInt(string parameterName, int value) => Expect<int>(parameterName)?.Value = value;

    public void SetString(string parameterName, string value) => Expect<string>(parameterName)?.Value = value;

    public void SetBool(string parameterName, bool value) => Expect<bool>(parameterName)?.Value = value;

    /// <summary>
    /// Unlike `SetFloat`, skips a missing variable without logging, as do the next two setters.
    /// </summary>
    public void SetVector3(string parameterName, Vector3 value) => Find<Vector3>(parameterName)?.Value = value;

    public void SetQuaternion(string parameterName, Quaternion value) => Find<Quaternion>(parameterName)?.Value = value;

    public void SetGameObject(string parameterName, Node? value) => Find<Node?>(parameterName)?.Value = value;

    public float GetFloat(string parameterName) => Expect<float>(parameterName)?.Value ?? 0;

    public int GetInt(string parameterName) => Expect<int>(parameterName)?.Value ?? 0;

    public string GetString(string parameterName) => Expect<string>(parameterName)?.Value ?? "";

    public bool GetBool(string parameterName) => Expect<bool>(parameterName)?.Value ?? false;

    void SetGlobal<T>(string parameterName, T value)
    {
        // Writes to this machine and those below it, not its parents. Each one that lacks the
        // variable logs its own error.
        foreach (var machine in Descendants.Prepend(this)) machine.Expect<T>(parameterName)?.Value = value;
    }

    /// <summary>
    /// Null before `Initialize` has read the graph, for an unknown name, or for another type:
    /// `SetFloat` on an int variable finds nothing, as nothing is converted.
    /// </summary>
    FsmVariable<T>? Find<T>(string parameterName) => _graph?.Variables.GetValueOrDefault(parameterName) as FsmVariable<T>;

    FsmVariable<T>? Expect<T>(string parameterName)
    {
        var variable = Find<T>(parameterName);
        if (variable is null) Log.Error($"Fsm {Name} has no variable named {parameterName}");
        return variable;
    }
}
