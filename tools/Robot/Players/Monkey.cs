using Gorvash.Client;

namespace Gorvash.Robot;

/// <summary>
/// Plays with random actions. Prefers the controls that it has pressed least, so that it gets to every screen, and often acts while things
/// are still moving.
/// </summary>
sealed class Monkey(Player player)
{
    /// <summary>
    /// All monkeys look for matches during the first `MatchTime` of each `Round`, so that they meet. For the rest of it they avoid Play,
    /// Ready and the keys for these.
    /// </summary>
    static readonly TimeSpan Round = TimeSpan.FromMinutes(8), MatchTime = TimeSpan.FromMinutes(4);

    /// <summary>Controls that lead to a match. Those for a match with friends come first.</summary>
    static readonly string[] WaysToMatch = ["PartyRequestMenu/Accept", "InviteFriend", "MatchControl/Ready", "Play"];

    static readonly Key[] Keys = [Key.Escape, Key.Escape, Key.Escape, Key.Enter, Key.Space, Key.Backspace, Key.Tab, Key.Left];

    static readonly string[] Words =
        ["Bram", "a", " ", "Tinka#1234", "<b>bold</b>", "<size=400>", "{0}", "'; --", "$type", "Оскар", "😀😀", new('W', 300)];

    readonly Dictionary<string, int> _timesPressed = [];
    int _done;
    bool _isInEarnest = true;

    Machine Machine => player.Machine;
    Random Random => player.Random;
    Hands Hands => player.Hands;
    bool IsReadyInParty => player.Screen == Screens.Lobby && Machine.Client.Resolve<PartyService>().IsLocalPlayerReady;

    /// <summary>Whether the monkey avoids matches now. In the template shell that is always so, since it has none.</summary>
    bool ShunsMatches => Machine.World.Staging.IsShell || Machine.World.Clock.Played.Ticks % Round.Ticks >= MatchTime.Ticks;

    public async Task Run(int actions)
    {
        for (; _done < actions; _done++)
        {
            while (Machine.IsFrozen || Machine.IsHung) await player.Wait(.5f);
            await player.StartAgainIfQuit();
            if (player.IsStuck) await player.KillAndRestart();
            if (player.IsLearning && Random.Next(10) > 0) await Learn();
            else if (player.IsFighting && !player.IsInFirstMatch) await InMatch();
            else await InMenus();
        }

        if (player.IsFighting && !player.IsInFirstMatch) await player.Fight();
    }

    async Task Learn()
    {
        for (var moment = 0; moment < 30 && player.IsLearning; moment++) await player.FollowAMoment();
        Hands.LetGo();
    }

    /// <summary>Plays about half of the matches properly. With random actions alone, hardly any match would be played to its end.</summary>
    async Task InMatch()
    {
        if (_isInEarnest) await player.Fight();
        _isInEarnest = Random.Next(2) == 0;
        for (var moment = 0; moment < 30 && player.IsFighting; moment++) await player.FightAMoment();
        Hands.LetGo();
        await Act();
    }

    async Task InMenus()
    {
        // A monkey that is ready usually waits. Otherwise, the members of a party would never be ready at the same time.
        while (IsReadyInParty && Random.Next(60) > 0) await player.Wait(.5f);

        // A hasty monkey acts in the very next picture, whatever is still moving.
        var isHasty = Random.Next(4) == 0;
        if (!isHasty) await player.Wait(Random.Next(30) == 0 ? Watchdog.SecondsToRest : .1f);
        while (!isHasty && Machine.Pressable.Count == 0 && !player.IsStuck && !player.IsFighting) await player.Wait(.1f);
        if (ShunsMatches || Random.Next(4) == 0) await Act();
        else await SeekMatch();
    }

    async Task SeekMatch()
    {
        var invite = player.Screen == Screens.Lobby && Random.Next(3) == 0 ? player.Find("Slot1/Invite") : null;
        var way = invite ?? WaysToMatch.Select(player.Find).FirstOrDefault(found => found is not null);
        await (way is { } target ? Press(target) : player.Hit(Key.Escape));
        if (way?.Control.Node.Name != "Play") return;

        for (var end = _done + Random.Next(2, 40); _done < end && !player.IsFighting; _done++) await player.Wait(.5f);
    }

    Task Act()
    {
        if (Machine.Client.Resolve<UIStage>().Focus is not null && Random.Next(3) > 0) return Write();

        var controls = Machine.Controls.FindAll(target => !IsShunned(target));
        var lists = controls.FindAll(target => target.Control is ScrollView);
        controls.RemoveAll(lists.Contains);
        return Random.Next(100) switch
        {
            < 8 when !ShunsMatches || player.Screen != Screens.Lobby => player.Hit(Pick(Keys)),
            < 20 when lists.Count > 0 => Scroll(Pick(lists)),
            < 24 when controls.Count > 0 => Drag(Pick(controls)),
            < 34 when controls.Count > 0 => PressTwice(LeastPressed(controls)),
            < 40 when controls.Count > 1 => PressOneThenAnother(LeastPressed(controls), Pick(controls)),
            < 44 when controls.Count > 0 => PressAndEscape(LeastPressed(controls)),
            < 48 when controls.Count > 0 => EscapeWhilePressing(Pick(controls)),
            < 50 => player.CloseWindow(),
            _ when controls.Count > 0 => Press(LeastPressed(controls)),
            _ => player.Hit(Key.Escape),
        };
    }

    Task Press(Reachable target)
    {
        Remember(target);
        return player.Click(target);
    }

    async Task PressTwice(Reachable target)
    {
        await Press(target);
        await Hands.Click(target.Point);
    }

    async Task PressOneThenAnother(Reachable first, Reachable second)
    {
        await Press(first);
        await Press(second);
    }

    async Task PressAndEscape(Reachable target)
    {
        await Press(target);
        await player.Hit(Key.Escape);
    }

    async Task EscapeWhilePressing(Reachable target)
    {
        Remember(target);
        player.Note($"hold {target.Name}");
        Hands.MoveTo(target.Point);
        Hands.Hold(Key.MouseLeft);
        await player.Hit(Key.Escape);
        Hands.Hold(Key.MouseLeft, isDown: false);
        await Machine.World.NextStep;
    }

    Task Drag(Reachable target)
    {
        Remember(target);
        player.Note($"drag {target.Name}");
        return Hands.Drag(target.Point, AnyWay(), steps: Random.Next(1, 5));
    }

    Task Scroll(Reachable list)
    {
        player.Note($"scroll {list.Name}");
        return Random.Next(2) == 0 ? Hands.Wheel(list.Point, Random.Next(-12, 9)) : Hands.Drag(list.Point, AnyWay(), Random.Next(1, 5));
    }

    /// <summary>
    /// Types a random word into the field that has the focus. Sometimes clears the field first, since otherwise no name would ever be
    /// accepted.
    /// </summary>
    async Task Write()
    {
        var word = Pick(Words);
        if (Random.Next(3) == 0) await player.Clear((InputField)Machine.Client.Resolve<UIStage>().Focus!);
        if (Random.Next(4) == 0)
        {
            player.Note($"paste '{word}'");
            player.Clipboard = $"{word}\n{word}";
            await Hands.Paste();
        }
        else await player.Type(word);

        if (Random.Next(2) == 0) await player.Hit(Key.Enter);
    }

    void Remember(Reachable target)
    {
        var id = IdOf(target);
        _timesPressed[id] = _timesPressed.GetValueOrDefault(id) + 1;
    }

    bool IsShunned(Reachable target) =>
        ShunsMatches && (target.Control.Node.Name == "Play" || (target.Control.Node.Name == "Ready" && player.Screen == Screens.Lobby));

    /// <summary>
    /// Returns the least pressed of three random controls. Choosing from all would press a control too rarely that leads to many others.
    /// </summary>
    Reachable LeastPressed(List<Reachable> controls) =>
        new[] { Pick(controls), Pick(controls), Pick(controls) }.MinBy(target => _timesPressed.GetValueOrDefault(IdOf(target)));

    Vector2 AnyWay() => new Vector2(Random.NextSingle() - .5f, Random.NextSingle() - .5f) * Machine.Tree.ScreenSize;

    T Pick<T>(IReadOnlyList<T> choices) => choices[Random.Next(choices.Count)];

    static string IdOf(Reachable target) => target.Control.Node.Path;
}
