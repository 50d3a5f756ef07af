/*
 * Launches a spin on the server: the spin must exist, be active and be within its dates, then its
 * price is paid and the rolled prizes go into the reply.
 */
namespace Gorvash.Server;

sealed class LaunchSpin() : ShellCommand(Wire.LaunchSpin.Path)
{
    public override void Run(Call call, Player player)
    {
        var spin = call.Content.Model.spins.Find(call.Parameters.Text(Wire.LaunchSpin.Spin))
            ?? throw new Refusal(ErrorCodes.SpinNotFound, "there is no such spin");
        if (!spin.active) throw new Refusal(ErrorCodes.SpinNotActive, "the spin is switched off");

        var now = DateTime.UnixEpoch.AddSeconds(call.Now);
        if (now < spin.start_date || now >= spin.end_date) throw new Refusal(ErrorCodes.SpinInvalidDate, "the spin is not on offer now");

        // Comes before the roll, so a payment that throws gives no prizes. A spin without a
        // resource is free.
        if (spin.resource is { } resource) player.Account.Pay(resource, spin.amount, ErrorCodes.SpinNotEnoughResources);
        call.Reply[Wire.Prizes] = call.Grant(player, call.Content.Shell!.Roll(spin.gacha));
    }
}
