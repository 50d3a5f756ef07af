namespace Gorvash.Debug;

/// <summary>Calls the party's services directly, without the checks that the lobby makes.</summary>
sealed class PartyHacks(PartyService party, PartyInvitationSystem invitations, PartyNameGenerationService names, RelayClientWrapper relay)
    : ICheats
{
    public string CustomRoomName { get; set; } = "Prueba";

    /// <summary>The unique name of the other player.</summary>
    public string UserID { get; set; } = "";

    public void CreateParty() => party.CreateParty(CustomRoomName);

    public void CreatePartyWithGeneratedName() => party.CreateParty(names.Generate());

    public void EnterParty() => party.EnterParty(CustomRoomName);

    public void LeaveParty() => party.LeaveParty();

    public void RecreateRoomToStartBattle() => party.BeginRoomRecreationProcess();

    public void SetIsReadyTrue() => party.SetLocalPlayerIsReady(true);

    public void SetIsReadyFalse() => party.SetLocalPlayerIsReady(false);

    public void SetIsPlayingTrue() => party.SetLocalPlayerIsPlaying(true);

    public void SetIsPlayingFalse() => party.SetLocalPlayerIsPlaying(false);

    public void PrintPlayersInRoom()
    {
        var members = party.GetPlayersInParty();
        Log.Info($" ---- PrintPlayersInRoom: Number of players {members.Count} ");
        foreach (var member in members)
        {
            Log.Info($" ---- PrintPlayersInRoom:    - {member.NickName} [Master? {member.IsLeader}, Ready? {member.IsReady}] "
                + $"ELO: {member.Elo}, {member.SelectedCharacter}, {member.SelectedSkin}, "
                + $"Is playing? {member.IsPlaying} ({member.UserId})");
        }
    }

    public void ForceDisconnectError() => relay.Disconnect(DisconnectCause.Lost);

    public void SendInvitation() => invitations.SendInvitation(UserID, CustomRoomName);

    public void AcceptInvitationController() => invitations.Accept(UserID);

    public void DeclineInvitationController() => invitations.Decline(UserID);

    public void TryToExpelPlayer() => party.ExpelPlayer(UserID);
}

sealed class MatchHacks(GorvashHollowkinsUserModel user, RemoteMatchService matches, GorvashGameStaticModel game, DebugOutput output)
    : ICheats
{
    public string MatchConfigId { get; set; } = RemoteMatchService.DEFAULT_MATCH_CONFIG_ID;

    public void PrintEndMatchGorvashPointsLimit()
    {
        var config = game.matchConfig.Find(MatchConfigId) ?? matches.GetMatchConfig();
        output.Info($"#Match# Gorvash points limit for playing a match is {config.gorvashPointsDailyLimit}");
    }

    public void PrintTodayGorvashPoints() =>
        output.Info($"#Match# Today adquired gorvash points after match is {user.EndMatchGorvashPoints}");

    public void PrintNextGorvashPointsReset() =>
        output.Info($"#Match# Next match gorvash points reset is {user.GetNextEndMatchGorvashPointsReset()}");
}

sealed class OnboardingHacks(OnboardingService onboarding, DebugOutput output) : ICheats
{
    public void CompleteCurrentMatch() => onboarding.CompleteCurrentMatch(
        match => output.Info($"#Onboarding# {match.ID} is completed"),
        () => output.Info("#Onboarding# No match was completed: onboarding is over or switched off, or the server has refused"));

    public void PrintCurrentCompletedMatches() =>
        output.Info($"#Onboardng# Current Completed Matches : {onboarding.Matches.Count(onboarding.HasBeenCompleted)}");

    public void PrintTotalMatches() => output.Info($"#Onboarding# total matches : {onboarding.Matches.Count}");

    public void PrintIsOnboardingCompleted() => output.Info($"#Onboarding# Is Onboarding completed : {onboarding.HasCompletedOnboarding}");
}

sealed class BotGenerationHacks(GorvashGameStaticModel game, DebugOutput output) : ICheats
{
    /// <summary>Limits the numbers of players and bots, so that a typing error can't hang the game.</summary>
    const int MostOfEach = 16;

    /// <summary>The length of `PlayerLevels`. Setting it resets all levels to 0.</summary>
    public int NumberOfPlayers
    {
        get => PlayerLevels.Length;
        set => PlayerLevels = new int[Math.Clamp(value, 0, MostOfEach)];
    }

    public int NumberOfBots { get; set => field = Math.Clamp(value, 0, MostOfEach); } = 3;
    public int Seed { get; set; }
    public int EloAverage { get; set; }
    public int[] PlayerLevels { get; set; } = [1];

    public void GenerateBots()
    {
        var players = PlayerLevels.Select(level => new HeroLoadout("", level));
        foreach (var bot in new BotsDataService(game).GetBotsData(Seed, NumberOfPlayers, NumberOfBots, EloAverage, [.. players]))
        {
            output.Info($"Bot Model: Id {bot.ID} Name {bot.Name} Data id{bot.CharacterDataId}Character {bot.Hero.HeroId} "
                + $"Skin {bot.Hero.SkinId}Level {bot.Hero.Level} Skills {string.Join(',', bot.Hero.SkillIds)}  ");
        }
    }

    public void PrintStaticModels()
    {
        foreach (var record in game.bots.Values)
        {
            var model = new BotGeneratorStaticModel(record);
            output.Info($"Model id {model.Id}: add mode {model.AddMode} duration {model.AddDuration} "
                + $"characters allowed {string.Concat(model.CharactersAllowed.Select(hero => hero + " "))}"
                + $"definitive {Named(record.definitiveType)} level {model.LevelType} movement {Named(record.movementType)}"
                + $" name {model.NameGenerator} "
                + $" relic {Named(record.relicType)} skill tree {model.SkillTreeLevelType}");
        }

        static string? Named(string? kind) => kind?.ToUpperInvariant();
    }
}

/// <summary>Calls that the server accepts from any player, but that no screen of this game makes.</summary>
sealed class AccountHacks(ICallUserController account, FriendsSystem friends, DebugOutput output) : ICheats
{
    public string Avatar { get; set; } = "LANTERN";

    /// <summary>A friend's unique name.</summary>
    public string FullNick { get; set; } = "";

    public void ChangeAvatar() => account.ChangeAvatar(Avatar, Done("the avatar"), Refused("the avatar"));

    public void SendGift()
    {
        if (FullNick == "") output.Info("#Account# Name a friend first.");
        else friends.SendGift(FullNick, Done("the gift"), Refused("the gift"));
    }

    Action Done(string what) => () => output.Info($"#Account# The server has accepted {what}");

    Action<int> Refused(string what) => code => output.Info($"#Account# The server has refused {what}, code {code}");
}

/// <summary>Uses the chat directly, without its screen.</summary>
sealed class ChatHacks(ChatService chat, CallFactory calls, UserModel user, ServerTimeController time, IJsonSystem json) : ICheats
{
    public string Message { get; set; } = "Is anybody there?";
    public string Channel { get; set; } = ChatProtocol.RegionChannel;

    /// <summary>A unique name.</summary>
    public string Receiver { get; set; } = user.Nick.Value;

    /// <summary>Adds the message to the channel's history, for players who join later. Players in the channel now don't get it.</summary>
    public void SendMessageToServer()
    {
        var message = new ChatMessage { SenderId = user.Nick.Value, MessageText = Message, TimeStamp = time.GetServerTimestamp() };
        chat.SendMessageToServer(Channel, json.SerializeObject(message));
    }

    /// <summary>Loads the channel's history and processes the messages that this client doesn't have yet.</summary>
    public void ProcessMessageHistory()
    {
        var channel = Channel;
        calls.Send<CallGetHistory>(call => call.Channel = channel, call =>
        {
            var heard = chat.GetMessageHistory(channel).Select(entry => entry.EncodedMessage).ToHashSet();
            chat.ProcessMessageHistory(new Dictionary<string, string[]>
            {
                [channel] = [.. call.ChatHistory.Where(text => !heard.Contains(text))],
            });
        });
    }

    public void SendPrivateCommand() => chat.SendPrivateCommand(Receiver, Message);
}

sealed class RankingHacks(
    RankingsSystem rankings,
    GorvashRankingController store,
    GorvashGameStaticModel game,
    IJsonSystem json,
    DebugOutput output) : ICheats
{
    public string HeroId { get; set; } = "HERO_DIZ";

    public void PrintUsersGlobalRanking() => Print(new RankingBoard());

    public void PrintUsersLocalRanking() => Print(new RankingBoard(IsLocal: true));

    public void PrintHeroGlobalRanking() => Print(new RankingBoard(HeroId: HeroId));

    public void PrintHeroLocalRanking() => Print(new RankingBoard(IsLocal: true, HeroId));

    /// <summary>Fetches the global and the local ranking of players with one call.</summary>
    public void RefreshRanking() =>
        store.RefreshRanking("", () => output.Info("#RANKINGS# " + string.Join(", ", store.Rankings.Keys) + " have come"));

    void Print(RankingBoard board)
    {
        if (board.HeroId is { } id && game.gorvashCharacters.Find(id) is null) output.Error($"#RANKINGS# There is no hero '{id}'.");
        else rankings.Retrieve(board, ranking => output.Info("#RANKINGS# " + json.SerializeObject(ranking)));
    }
}

sealed class UserInspectHacks(UserInspectService inspection, UserModel user, IJsonSystem json, DebugOutput output) : ICheats
{
    public string UserId { get; set; } = user.Id;

    public void InspectFriend()
    {
        var id = UserId;
        inspection.Inspect(
            id,
            found => output.Info($"#USER INSPECT# INSPECT {id}: {json.SerializeObject(found)}"),
            code => output.Info($"#USER INSPECT# {id} could not be inspected, code {code}"),
            isQuiet: true);
    }
}

/// <summary>Changes settings until the program ends.</summary>
sealed class SettingsHack(AnalyticsSettings analytics) : ICheats
{
    public bool AreAnalyticsEnabled
    {
        get => analytics.AreAnalyticsEnabled;
        set => analytics.AreAnalyticsEnabled = value;
    }
}
