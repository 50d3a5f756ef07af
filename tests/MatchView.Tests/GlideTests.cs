using System.Numerics;

namespace Gorvash.MatchView.Tests;

public sealed class GlideTests
{
    const float Tick = 1f / 60;

    Glide _glide;

    [Fact]
    public void A_correction_shows_no_jump_and_is_soon_caught_up()
    {
        _glide.Next(At(0), At(0.1f), tick: 1, alpha: 1, corrected: false, Tick);

        var shown = _glide.Next(At(1.1f), At(1.2f), tick: 2, alpha: 1, corrected: true, Tick);
        Assert.Equal(0.2f, shown.Position.X, 4);

        for (var tick = 3; tick < 30; tick++) shown = _glide.Next(At(1.2f), At(1.2f), tick, alpha: 1, corrected: true, Tick);
        Assert.Equal(1.2f, shown.Position.X, 0.01f);
    }

    [Fact]
    public void A_correction_that_turns_something_round_doesnt_push_it_ahead_first()
    {
        var before = _glide.Next(At(0), At(0.1f), tick: 1, alpha: 0.2f, corrected: false, Tick);

        var after = _glide.Next(At(-0.9f), At(-1), tick: 2, alpha: 0.2f, corrected: true, Tick);

        Assert.InRange(after.Position.X, before.Position.X - 0.11f, before.Position.X);
    }

    [Fact]
    public void A_teleport_is_not_smeared_and_a_turn_takes_the_short_way()
    {
        _glide.Next(At(0), At(0), tick: 1, alpha: 0.5f, corrected: false, Tick);

        Assert.Equal(10, _glide.Next(At(0), At(10), tick: 2, alpha: 0.5f, corrected: true, Tick).Position.X);
        Assert.Equal(180, MathF.Abs(_glide.Next(At(10, 170), At(10, -170), tick: 3, alpha: 0.5f, corrected: false, Tick).Yaw));
    }

    static Footing At(float x, float yaw = 0) => new(new Vector3(x, 0, 0), yaw);
}
