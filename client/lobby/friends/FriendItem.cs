using Engine;

namespace Lobby;

/// <summary>What the rows of all three lists have: picture, badge, level and name.</summary>
internal static class FriendItem
{
    public const int Height = 112;
    public const int HalfWidth = FriendPanel.ListWidth / 2 - 6;

    private const int maxNameLength = 8;
    private const string MORE = "...";

    /// <summary>Over the card of somebody who isn't there to play with.</summary>
    private static readonly Color Away = Color.FromHex("#9c92b8");

    public static string CutName(this IFriendData who) =>
        who.DisplayName.Length > maxNameLength ? who.DisplayName[..(maxNameLength - 1)] + MORE : who.DisplayName;

    /// <summary>Returns the card, to add buttons to.</summary>
    public static Node AddPlayer(this Node cell, IFriendData who, string text, int width, Tone tone, int textWidth)
    {
        var card = cell.AddCard(0, 0, width, Height - 6, tone).Node;
        card.Name = who.IsFakeFriend ? "FakeFriend" : who.UserID;
        var left = -width / 2;
        var portrait = Portrait.Build(card, left + 56, 0, 68);
        if (who.IsFakeFriend)
            portrait.Photo.Node.AddSprite("fake_friend", 0, 0, 68, 68, FriendPanel.Art);
        else
        {
            var photo = portrait.Show(who.FacebookID, who.ImageIndex).Photo.Node;
            photo.Add<DragScroll>();
            photo.Add<Button>().Click.Add(() => OnClickPhoto(who));
        }
        card.AddAchievement(who.AchievementID, left + 90, -26, 44);
        card.AddLabel(text, left + 120, 20, 25, TextStyle.Outlined, textWidth, Align.Left).Encoded = false;
        card.AddSprite("icon_star", left + 132, -21, 28, 28);
        card.AddLabel($"{who.Level}", left + 150, -21, 21, TextStyle.Amount, 44, Align.Left);
        return card;
    }

    /// <summary>A card of half a row that also tells whether he is online, or when he last was.</summary>
    public static Node AddPresence(this Node cell, IFriendData who, TimeSpan offline)
    {
        var isOnline = offline <= TimeSpan.Zero;
        var card = cell.AddPlayer(who, who.CutName(), HalfWidth, isOnline ? Tone.Blue : Tone.Violet, 180);
        if (!isOnline)
            card.Need<Sprite>().Color = Away;
        card.AddSprite(isOnline ? "online" : "offline", -4, -21, atlas: FriendPanel.Art);
        card.AddLabel(isOnline ? "在線上" : TimeUnitSingularMsgHelper.Ago(offline), 10, -21, 17, null, 88, Align.Left);
        return card;
    }

    private static void OnClickPhoto(IFriendData who)
    {
        ClickSound.Play();
        XMain.instance?.lobby?.OpenPlayerInfo(who.QueryName);
    }
}
