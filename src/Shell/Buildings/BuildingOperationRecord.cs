/*
 * Carries the outcome of a rule run on a building: when it ran, whether it worked, what it
 * concerned, which resources moved and what experience it earned. The rules keep the record as
 * their last operation, and the building system reads it before the next rule replaces it.
 * `BuildingErrors` holds the ids and the time of one attempt, and turns them into failure records
 * through two private helpers, so the failures differ in code, message and the ids they keep.
 */
using static Gorvash.Economy.ErrorCodes;

namespace Gorvash.Shell;

/// <summary>How an operation of the shared rules ended.</summary>
abstract record OperationRecord
{
    public int Time { get; init; }
    /// <summary>
    /// Failure records keep the default of false, because `Error` doesn't set it.
    /// </summary>
    public bool Success { get; init; }
    public int ErrorCode { get; init; }

    /// <summary>Why it failed.</summary>
    public string? Message { get; init; }
}

sealed record BuildingOperationRecord : OperationRecord
{
    public string? BuildingDataId { get; init; }
    public string? BuildingTemplateId { get; init; }

    /// <summary>The resources that moved, in the order in which the template names them.</summary>
    public IReadOnlyList<ResourceAmount> Moved { get; init; } = [];

    /// <summary>
    /// `Operate` adds this to the main character after a rule that worked. `FinishBuild`,
    /// `FinishBuildInstantly` and `BuildInstantly` pass a value for it.
    /// </summary>
    public int Xp { get; init; }
}

/// <summary>Creates the record for each error that an operation on a building can end with.</summary>
readonly record struct BuildingErrors(string? Id, string? TemplateId, int Time)
{
    string Both => $"{Id} with template {TemplateId}";

    /// <summary>
    /// Drops the building's id, although the message of the attempt is built as usual, because the
    /// failure concerns the template alone.
    /// </summary>
    public BuildingOperationRecord GenerateMissingTemplateError =>
        Error(BuildingsInvalidTemplateId, $"Missing template with id {TemplateId}") with { BuildingDataId = null };

    public BuildingOperationRecord GenerateMissingDataError => OfId(BuildingsInvalidInstanceId, $"Missing instance with id {Id}");

    public BuildingOperationRecord GenerateInvalidIdError =>
        OfId(BuildingsInvalidId, $"Id {Id} is not valid for new buildings. It should contain at least a letter.");

    public BuildingOperationRecord GenerateIdUsedError =>
        OfId(BuildingUsedId, $"Id {Id} is already in use by another building. Use unique Ids.");

    public BuildingOperationRecord GenerateMissingMainBuildingError =>
        Error(BuildingsMainBuildingMissing, $"Missing main building to build {Both}");

    public BuildingOperationRecord GenerateInvalidMainBuildingLevelError =>
        Error(BuildingsInvalidMainBuildingLevel, $"Main building level requirement not met by {Both}");

    public BuildingOperationRecord GenerateMaxQuantityReachedError =>
        Error(BuildingsMaxQuantityReached, $"Max amount of buildings of type {TemplateId} when building {Id}");

    public BuildingOperationRecord GenerateInvalidDefinitionError =>
        Error(BuildingsInvalidDefinition, $"Building construction definition with template {TemplateId} is invalid.");

    public BuildingOperationRecord GenerateMaxLevelReachedError =>
        Error(BuildingsMaxLevelReached, $"Building {Both} has reached max level.");

    public BuildingOperationRecord GenerateNoResourcesError => Error(BuildingsNoResources, $"Not enough resource to build {Both}");

    public BuildingOperationRecord GenerateNoProductionError => Error(BuildingsNoProduction, $"Building {Both} has no production defined.");

    public BuildingOperationRecord GenerateInvalidOperationError => Error(BuildingsInvalidOperation, $"Invalid operation over {Both}");

    public BuildingOperationRecord GenerateInvalidStateError =>
        Error(BuildingStateInvalid, $"Building {Both} is in a state where the operation can't be performed.");

    public BuildingOperationRecord GenerateWorkerNotAvailableError =>
        Error(BuildingsWorkerNotAvailable, $"Building {Both} needs a worker but there is none available.");

    /// <summary>
    /// The counts are passed in, as they belong to a kind of worker and not to the building of this
    /// attempt.
    /// </summary>
    public BuildingOperationRecord GenerateAllWorkersUsedError(int inUse, int capacity, int free) => Error(
        BuildingsMaxWorkersUsed,
        $"There are {inUse}/{capacity} workers being used, so no more workers can be used. (Workers in resources = {free}");

    /// <summary>
    /// For failures decided by the id alone. If id `b7` is in use, the record names `b7` and has no
    /// template, whatever template was asked for.
    /// </summary>
    BuildingOperationRecord OfId(int code, string message) => Error(code, message) with { BuildingTemplateId = null };

    /// <summary>
    /// All failures are built here. `Moved` stays empty and `Xp` stays 0, so a failure never names
    /// anything to pay or to earn.
    /// </summary>
    BuildingOperationRecord Error(int code, string message) =>
        new() { Time = Time, ErrorCode = code, Message = message, BuildingDataId = Id, BuildingTemplateId = TemplateId };
}
