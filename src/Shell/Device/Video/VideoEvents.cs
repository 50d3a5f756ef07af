/*
 * Messages for the bus about the course of a video. Only its start and its close carry a type.
 */
namespace Gorvash.Workshop.Services;

readonly record struct StartedVideo(string Type) : IMessageBusEvent;

readonly record struct ClosedVideo(string Type) : IMessageBusEvent;

readonly record struct RewardedVideo : IMessageBusEvent;

readonly record struct EndedVideo : IMessageBusEvent;

readonly record struct FailedVideo : IMessageBusEvent;
