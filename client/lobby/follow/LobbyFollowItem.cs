/*
 * Draws one player's card and reuses it: the constructor builds it hidden, Show fills it and makes
 * it visible, and Close hides it without removing its parts.
 */
using Engine;
using Utility;

namespace Lobby;

/// <summary>One player's card in the strip.</summary>
internal sealed class LobbyFollowItem
{
    public const int Width = 156;
    public const int Height = 170;

    private const int m_iPlayerNameLimit = 7;
    private const string m_sPlayerNameReplace = "...";

    private readonly Node m_goBG;
    private readonly Portrait m_PlayerPhoto;
    private readonly Label m_lbName;
    private readonly Label m_lbLevel;
    private readonly Sprite m_spBadge;
    /// <summary>
    /// Read by the click handler at the moment of the click, so a card given to another player
    /// reports the new one.
    /// </summary>
    private string queryName = "";

    /// <param name="onClick">Told the name by which the server finds the player.</param>
    public LobbyFollowItem(Node strip, float x, float y, Tone tone, Action<string> onClick)
    {
        m_goBG = strip.AddCard(x, y, Width - 6, Height - 6, tone).Node;
        m_goBG.Add<Button>().Click.Add(() => onClick(queryName));
        m_PlayerPhoto = Portrait.Build(m_goBG, 0, 12, 78);
        m_lbLevel = m_goBG
            .AddSprite("icon_star", -44, -18, 44, 44)
            .Node.AddLabel("", 0, -2, 15, TextStyle.Outlined, 30);
        m_spBadge = m_goBG.AddSprite("", 44, -18, 48, 48);
        m_lbName = m_goBG.AddLabel("", 0, -57, 20, TextStyle.Outlined, Width - 26);
        (m_lbName.Encoded, m_goBG.Active) = (false, false);
    }

    public void Show(LobbyFollowPlayerData player)
    {
        var name = player.DisplayName;
        (queryName, m_goBG.Active, m_lbLevel.Text) = (player.QueryName, true, $"{player.Level}");
        // Names of up to 7 characters stay whole; an eighth makes the cut, so "Abcdefgh" becomes
        // "Abcdefg...".
        m_lbName.Text = name.Length > m_iPlayerNameLimit ? name[..m_iPlayerNameLimit] + m_sPlayerNameReplace : name;
        m_PlayerPhoto.Show(player.FacebookID, player.ImageIndex).ShowFrame(player);
        AtlasRegisterManager.RegisterAchievementAtlas(player.AchievementID, m_spBadge);
    }

    /// <summary>
    /// Only the background node is switched off; the next Show switches it on again.
    /// </summary>
    public void Close() => m_goBG.Active = false;
}
