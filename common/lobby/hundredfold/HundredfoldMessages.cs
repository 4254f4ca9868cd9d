namespace HundredfoldActivity;

/// <summary>The third byte of a request and of its reply, and how many rewards there are.</summary>
public static class HundredfoldMessages
{
    public const byte State = 1;
    public const byte GetGift = 2;
    public const int RewardCount = 7;
}
