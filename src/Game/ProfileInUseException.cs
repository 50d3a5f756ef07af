using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>Thrown if another running game uses the profile. This process then ends, and the other one goes on.</summary>
sealed class ProfileInUseException(Profile profile) : IOException(
    $"The game is already running with the profile {Path.GetFileName(profile.Folder)}. Go on there, or take another with --profile.");
