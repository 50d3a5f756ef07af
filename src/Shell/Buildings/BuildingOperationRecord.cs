namespace Gorvash.Economy;

/// How an operation of the shared rules ended.
public abstract record OperationRecord
{
    public int Time { get; init; }
    public bool Success { get; init; }
    public int ErrorCode { get; init; }

    /// Why it failed.
    public string? Message { get; init; }
}

public sealed record BuildingOperationRecord : OperationRecord
{
    public string? BuildingDataId { get; init; }
    public string? BuildingTemplateId { get; init; }

    /// The resources that moved, in the order in which the template names them.
    public IReadOnlyList<ResourceAmount> Moved { get; init; } = [];

    public int Xp { get; init; }
}

public readonly record struct ResourceAmount(string Resource, int Amount);
