namespace Gorvash.Sim;

/// Once everybody is there, whose hero has fewer levels than another gets more souls for the first relics.
public sealed class HeadStartSystem : SignalSystem, ISignalOnAllPlayerAssetDataReceived
{
    public void OnAllPlayerAssetDataReceived(Frame frame)
    {
        foreach (var hero in frame.With<Character, CharacterCurrencies>())
        {
            if (Character.HeadStartOf(frame, hero) is > 0 and var souls)
                frame.Get<CharacterCurrencies>(hero).AddAmount(frame, eGameplayCurrencyType.SOULS, souls);
        }
    }
}
