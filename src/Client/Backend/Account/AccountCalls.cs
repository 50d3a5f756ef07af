using Gorvash.Client.Kernel;
using Gorvash.Economy;

namespace Gorvash.Client;

public sealed class CallUpdateNick(CallContext context) : CallSessionBinded(context, Wire.UpdateNick.Path)
{
    public string Nick { set => AddParameter(Wire.UpdateNick.Nick, value); }
}

sealed class CallChangeAvatar(CallContext context) : CallSessionBinded(context, Wire.ChangeAvatar.Path)
{
    public string Avatar { set => AddParameter(Wire.ChangeAvatar.Avatar, value); }
}

/// <summary>Buys an amount of a resource with the premium currency.</summary>
sealed class CallUserConvertResource(CallContext context) : CallSessionBinded(context, Wire.ConvertResource.Path)
{
    public int Amount { set => AddParameter(Wire.ConvertResource.Amount, value); }

    public string Resource { set => AddParameter(Wire.ConvertResource.Resource, value); }
}

sealed class CallUserFillWarehouse(CallContext context) : CallSessionBinded(context, Wire.FillWarehouse.Path)
{
    public string Resource { set => AddParameter(Wire.FillWarehouse.Resource, value); }

    /// <summary>How full the warehouse is to be, in percent. Left out, it is filled completely.</summary>
    public float Percentage { set => AddParameter(Wire.FillWarehouse.Percentage, value); }
}

/// <summary>Tells the server where push messages for this player go.</summary>
sealed class CallUserUpdateToken : CallSessionBinded
{
    public CallUserUpdateToken(CallContext context) : base(context, Wire.UpdateToken.Path)
    {
        AddParameter(Wire.UpdateToken.UserId, context.Player.Id);
        AddParameter(Wire.UpdateToken.Platform, "ANDROID");
    }

    public string Language { set => AddParameter(Wire.UpdateToken.Language, value); }

    public string Token { set => AddParameter(Wire.UpdateToken.Token, value); }
}

/// <summary>Asks for the push token to be sent to the server.</summary>
sealed record EventRequestToken : IMessageBusEvent;

/// <summary>Has the server remember how far the player has come in a tutorial or another chapter.</summary>
public sealed class CallProgressSet(CallContext context) : CallSessionBinded(context, Wire.SetProgress.Path)
{
    public string Chapter { set => AddParameter(Wire.SetProgress.Chapter, value); }

    /// <summary>The level that the player has reached, or -1 if the chapter is done.</summary>
    public int CurrentLevel { set => AddParameter(Wire.SetProgress.CurrentLevel, value); }
}
