using Gorvash.Client;

namespace Gorvash.Game;

/// <summary>This copy of the game ends, and the first plays on.</summary>
sealed class ProfileInUseException(Profile profile) : IOException(
    $"The game is already running with the profile {Path.GetFileName(profile.Folder)}. Go on there, or take another with --profile.");
