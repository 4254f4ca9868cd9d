/*
 * Draws one player in either of two layouts. InRow and OnPodium add the component and create the
 * parts of their layout; SetData then fills it and may be called again for another player. Because
 * items are reused as the list scrolls, SetData has to overwrite whatever the previous player
 * left. A click on the photo passes the stored query name to the callback given at creation.
 */
using Engine;
using Lobby;

namespace Rank;

/// <summary>A player of a board, in a row or on the podium.</summary>
internal sealed class RankPlayerDataItem : Component
{
    public const int Width = 620;
    public const int Height = 72;

    private const int NameMaxLength = 11;

    /// <summary>
    /// Null on the podium, like m_uilRank and unit. SetData tells the two layouts apart by
    /// m_uilRank.
    /// </summary>
    private Sprite? plate;
    private Label? m_uilRank;
    private Sprite m_uisRank = null!;
    private Sprite m_uisNationalFlag = null!;
    private Portrait m_photo = null!;
    private Label m_uilPlayerName = null!;
    private Label m_uilScore = null!;
    private Sprite? unit;
    private RewardView reward = null!;
    /// <summary>
    /// Read at the moment of the click, so the photo's button always answers for the player set
    /// last.
    /// </summary>
    private string m_sServerName = "";

    public static RankPlayerDataItem InRow(Node node, Action<string> onClickPhoto)
    {
        var item = node.Add<RankPlayerDataItem>();
        item.plate = node.AddRow(Width - 4, Height - 4);
        item.m_uilRank = node.AddLabel("", -260, 0, 30, TextStyle.Gold, 70);
        item.m_uisRank = node.AddSprite("rank_up", -218, 0, atlas: RankMgr.Art);
        item.AddPhoto(-178, 0, 48, onClickPhoto);
        item.m_uilPlayerName = node.AddLabel("", -138, 15, 21, TextStyle.Outlined, 220, Align.Left);
        item.m_uilScore = node.AddLabel("", -138, -15, 22, TextStyle.Amount, 220, Align.Left);
        item.unit = node.AddSprite("", 272, 0, 50, 50, RankMgr.Art);
        item.reward = new(node.AddNode("Reward", 196), 0.8f);
        return item;
    }

    public static RankPlayerDataItem OnPodium(Node node, int place, Action<string> onClickPhoto)
    {
        // The node's height on the stage sets the height of its step: y 56 gives 256 and y 4 gives
        // 204. The steps differ at the top, but each ends 200 below the stage's middle.
        var height = 200 + (int)node.LocalPosition.Y;
        node.AddSprite($"podium_{place}", 0, -height / 2f, 132, height, RankMgr.Art);
        node.AddSprite($"laurels_{place}", 0, 70, atlas: RankMgr.Art);
        var item = node.Add<RankPlayerDataItem>();
        item.AddPhoto(0, 80, 62, onClickPhoto);
        node.AddSprite($"icon_trophy{place}", 0, 16, 48, 48).Node.Bobbing(4, 1 + place * 0.2f);
        item.m_uisRank = node.AddSprite("rank_up", -46, 22, atlas: RankMgr.Art);
        // Line turns a share of the step into a y below its top. At height 256 a share of 0.1
        // gives -20 - 23.6 = -43.6; at height 204 it gives -38.4.
        item.m_uilPlayerName = node.AddLabel("", 0, Line(0.1f), 20, TextStyle.Outlined, 116);
        item.m_uilScore = node.AddLabel("", 0, Line(0.25f), 26, TextStyle.Amount, 116);
        item.reward = new(node.AddNode("Reward", 0, Line(0.61f)), 0.86f, stacked: true);
        return item;

        // a higher step has more room between its lines
        float Line(float part) => -20 - part * (height - 20);
    }

    /// <param name="type">What the board counts.</param>
    public void SetData(RankPlayerData row, RankType type)
    {
        // The player's own row is recognised by its display name, so it is also marked inside the
        // list.
        plate?.SpriteName = row.DisplayName == BasicInfo.playerName ? "row_own" : "row";
        // Without a place the score decides: a score above zero reads >100, and no score reads as
        // a dash.
        m_uilRank?.Text =
            row.Rank > 0 ? $"{row.Rank}"
            : row.lScore > 0 ? ">100"
            : "-";
        m_uisRank.SpriteName = row.RankChange switch
        {
            RankChangeType.Up => "rank_up",
            RankChangeType.Down => "rank_down",
            _ => "rank_unchange",
        };
        // only a change is worth a mark
        m_uisRank.Enabled = row.RankChange != RankChangeType.NoChange;
        // An empty place has neither an id nor a name, and shows no photo or flag.
        m_photo.Node.Active = row.FacebookID != "" || row.DisplayName != "";
        m_photo.Show(row.FacebookID, row.ImageIndex);
        var flag = Countries.GetSpriteName(row.CountryIndex) ?? "";
        // A flag that the atlas does not hold is replaced by an empty name.
        m_uisNationalFlag.SpriteName = m_uisNationalFlag.Atlas?.Get(flag) == null ? "" : flag;
        m_uilPlayerName.Encoded = false;
        // Eleven letters fit. A name of twelve is cut to its first eleven, followed by the dots.
        m_uilPlayerName.Text =
            row.DisplayName.Length > NameMaxLength ? row.DisplayName[..NameMaxLength] + "..." : row.DisplayName;
        m_uilScore.Text = row.Score == "" ? "-" : row.Score;
        m_sServerName = row.QueryName;
        // RewardData.None is drawn like a reward, which clears what the last player had here.
        reward.Show(row.rewardData ?? RewardData.None);
        if (m_uilRank != null)
        {
            // Only a row moves its score and names its unit. InRow sets unit along with m_uilRank,
            // so it is not null here.
            PlaceScore(atEnd: row.rewardData == null);
            unit!.SpriteName = row.rewardData == null ? RankInfo.SpriteOf(type) : "";
        }
    }

    /// <summary>A row without a reward has room for its score at the end, in large digits.</summary>
    private void PlaceScore(bool atEnd)
    {
        // Both cases write every position, alignment and size, since a reused row can change from
        // one kind to the other.
        m_uilPlayerName.Node.LocalPosition = new(-138, atEnd ? 0 : 15, 0);
        m_uilScore.Node.LocalPosition = new(atEnd ? 16 : -138, atEnd ? 0 : -15, 0);
        (m_uilScore.Align, m_uilScore.FontSize) = atEnd ? (Align.Right, 30) : (Align.Left, 22);
    }

    private void AddPhoto(float x, float y, int size, Action<string> onClick)
    {
        m_photo = Portrait.Build(Node, x, y, size);
        m_uisNationalFlag = m_photo.Node.AddSprite("", size * 0.42f, -size * 0.42f, 27, 20, "playercountry");
        m_photo.Photo.Node.Add<Button>().Click.Add(() => onClick(m_sServerName));
        m_photo.Photo.Node.Add<DragScroll>();
    }
}
