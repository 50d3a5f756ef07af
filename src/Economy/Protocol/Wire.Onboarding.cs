namespace Gorvash.Economy;

public static partial class Wire
{
    public static class CompleteOnboardingMatch
    {
        public const string Path = "/Onboarding/CompleteMatch";
        public const string Match = "id";
    }
}
