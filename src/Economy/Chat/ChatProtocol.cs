using System.Text;

namespace Gorvash.Economy;

/// The channels that there are: the region's, which is open to all, and two for each party, named after its room.
public static class ChatProtocol
{
    public const string RegionChannel = "region";
    public const string QuickChatSuffix = "_QC";

    /// In bytes.
    public const int LongestText = 1024;

    public static bool IsSmall(string text) => Encoding.UTF8.GetByteCount(text) <= LongestText;
}
