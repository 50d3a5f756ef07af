/*
 * Lets a dialog graph open and close the popup, show a message in it and change the picture above
 * it. Opening locks all input and the camera, a message then opens input to the popup's background
 * alone, and hiding can give both back through its two flags. The events come from the popup's
 * callbacks, so a graph should move on by them and not by the action's own finish.
 */
using Gorvash.Client;
using Gorvash.Client.Kernel;

namespace Gorvash.Menus;

// These actions finish at once, and raise an event in the graph when the popup has done its work.
// `cameras` has one camera that the player can move, or none, depending on the scene.

sealed class ShowDialogPopup(DialogService dialogs, ISelectService input, IEnumerable<ICameraService> cameras) : FsmStateAction
{
    public FsmEvent? FinishedEvent { get; set; }

    public override void OnEnter()
    {
        // Both locks come before `ShowPopup`, so they already hold while the popup appears.
        input.Lock(DialogFromFileSystem.Nothing);
        // Without a camera in the scene this is null and the lock is skipped.
        cameras.LastOrDefault()?.Lock();
        dialogs.Popup.ShowPopup(() => Event(FinishedEvent));
        Finish();
    }
}

sealed class HideDialogPopup(DialogService dialogs, ISelectService input, IEnumerable<ICameraService> cameras) : FsmStateAction
{
    public bool UnlockInputOnExit { get; set; }

    public bool UnlockCameraOnExit { get; set; }

    public FsmEvent? FinishEvent { get; set; }

    public override void OnEnter()
    {
        // Unlocking waits for the callback, so the player can't act while the popup is still
        // closing. It comes before the event, since a state entered by that event may set a lock
        // of its own, which a later unlock would undo.
        dialogs.Popup.HidePopup(() =>
        {
            if (UnlockInputOnExit) input.Unlock();
            if (UnlockCameraOnExit) cameras.LastOrDefault()?.Unlock();
            Event(FinishEvent);
        });
        Finish();
    }
}

sealed class ShowDialogMessage(DialogService dialogs, ISelectService input) : FsmStateAction
{
    public string MessageKey { get; set; } = "";

    public string MessageSheet { get; set; } = DialogMessageData.ScriptSheet;

    public FsmVariable<string> MessageFormatVariable { get; set; } = new("");

    public eTextSpeed TextSpeed { get; set; }

    /// <summary>The text key of the title, or null for no title.</summary>
    public string? TitleKey { get; set; }

    public string TitleSheet { get; set; } = "CHARACTERS";

    public string ColorCode { get; set; } = DialogColours.Default;

    public FsmEvent? FinishedEvent { get; set; }

    public override void OnEnter()
    {
        // The variable is read on entering, so later changes to it don't reach this message.
        var message = new DialogMessageData(MessageKey, MessageSheet)
        {
            Format = MessageFormatVariable.Value,
            Speed = TextSpeed,
            ColorCode = ColorCode,
        };
        // Replaces the full lock set on opening, so that a press on the background can get through
        // while the message is up.
        input.Lock(DialogPopup.BackgroundName);
        // A null `TitleKey` passes no title at all. Otherwise the title shares the message's
        // `ColorCode`.
        dialogs.ShowMessage(message, TitleKey is null ? null : new(TitleKey, TitleSheet, ColorCode), () => Event(FinishedEvent));
        Finish();
    }
}

sealed class ShowDialogExtraImage(DialogService dialogs) : InstantAction
{
    public string ImageName { get; set; } = "";

    protected override void Act() => dialogs.Popup.ExtraImage.ShowExtraImage(ImageName);
}

sealed class HideDialogExtraImage(DialogService dialogs) : InstantAction
{
    protected override void Act() => dialogs.Popup.ExtraImage.HideExtraImage();
}
