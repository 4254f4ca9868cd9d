/*
 * Fills one row of the ranking in one of three ways: with a player, as an empty place that shows
 * only its rank, or not at all. GameRankMgr.UpdateItem picks the way when the list hands it a row,
 * so one row object serves different places in turn. Whatever one way sets, the next has to set
 * again.
 */
using Engine;
using Public;
using Utility;

namespace Game251;

/// <summary>A row of the ranking.</summary>
public sealed class GameRankItem : Component
{
    private GameRankData? data;

    public Widget content { get; set; } = null!;

    public Sprite background { get; set; } = null!;

    public UITextureWithPlayerPhoto playerPhoto { get; set; } = null!;

    public Label rankLabel { get; set; } = null!;

    public Label nameLabel { get; set; } = null!;

    public Label scoreLabel { get; set; } = null!;

    /// <summary>Marks the player's own row.</summary>
    public Node frame { get; set; } = null!;

    /// <summary>The first three places, then all others.</summary>
    public string[] rankImageNames { get; set; } = ["ranking_bg_1", "ranking_bg_2", "ranking_bg_3", "ranking_bg"];

    public void ShowRankData(GameRankData player, bool isSelf)
    {
        data = player;
        playerPhoto.Node.Active = true;
        playerPhoto.SetPhotoForPlayer(player.FacebookID, player.ImageIndex);
        frame.Active = isSelf;
        ShowRank(player.rank);
        nameLabel.Text = player.DisplayName;
        scoreLabel.Text = ZibUtility.GetNumberWithComma(player.score);
    }

    public void ShowEmpty(int rank)
    {
        data = null;
        playerPhoto.Node.Active = frame.Active = false;
        ShowRank(rank);
        nameLabel.Text = scoreLabel.Text = "";
    }

    /// <summary>
    /// Works by alpha alone and leaves the node active; ShowRank sets the alpha back to 1.
    /// </summary>
    public void Hide() => content.Alpha = 0;

    public void OnClickPhoto()
    {
        if (data != null)
            XMain.instance?.lobby?.OpenPlayerInfo(data.QueryName);
    }

    private void ShowRank(int rank)
    {
        content.Alpha = 1;
        // Ranks 1 to 3 take names 0 to 2; rank 4 and rank 27 both take name 3, so the array needs
        // four entries.
        background.SpriteName = rankImageNames[Math.Clamp(rank, 1, 4) - 1];
        rankLabel.Text = rank > 3 ? rank.ToString() : "";
    }
}
