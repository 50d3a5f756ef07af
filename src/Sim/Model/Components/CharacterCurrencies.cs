using System.Runtime.CompilerServices;

namespace Gorvash.Sim;

/// A hero's in-match currencies (souls and points).
[FrameData(661)]
public partial struct CharacterCurrencies : IComponent
{
    /// The hero entity.
    public EntityRef Self;
    /// One `GameplayCurrency` per `eGameplayCurrencyType` (index = type value).
    public InlineArray2<GameplayCurrency> Currencies;
}
