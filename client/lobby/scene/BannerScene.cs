/*
 * Builds the node tree of the banner and wires it to a ScrollLogoMgr, which it returns. The
 * posters hang in a clipped area at depth 2, and the frame lies in a panel of its own at depth 3.
 * The manager receives the template of a poster and the carousel, and the carousel receives the
 * grid, the centring and the wrapping that share the node of the posters. No poster is made here.
 */
using System.Numerics;
using Engine;
using Lobby.ScrollLogo;

namespace Lobby;

/// <summary>The banner in front of the first game: posters that turn by themselves.</summary>
internal static class BannerScene
{
    private const string Art = "scrolllogo";
    private const int Width = 206;
    private const int Height = 496;
    private const int Left = -524;
    private const float SecondsEach = 5;

    private static readonly Template Poster = new(BuildPoster);

    public static ScrollLogoMgr Build(Node games)
    {
        var banner = games.AddNode("Banner", Left);
        var content = banner.AddNode("Content");
        var area = content.AddNode("Area");
        area.Add<Panel>(panel =>
        {
            (panel.Clipping, panel.Depth) = (Clipping.Soft, 2);
            // The frame is 14 larger than this clip both ways, so it overlaps the clipped edge by
            // 7 on each side.
            panel.BaseClip = Rect.Around(Vector2.Zero, new(Width, Height));
        });
        area.Add<ScrollView>(view =>
            (view.Movement, view.ContentOrigin, view.RestrictWithinPanel) = (Movement.Horizontal, Pivot.Center, false)
        );
        var posters = area.AddNode("Posters");
        var front = banner.AddNode("Front");
        front.Add<Panel>(panel => panel.Depth = 3);
        var frame = front.AddSprite("poster_frame", 0, 0, Width + 14, Height + 14, Art);
        return banner.Add<ScrollLogoMgr>(logos =>
        {
            (logos.Content, logos.m_spFrame, logos.m_logoTemplate) = (content, frame, Poster);
            logos.m_AsyncScrollPanel = content.Add<AsyncScrollPanel>(carousel =>
            {
                // The cell, the wrapping step below and the poster itself all take Width. If they
                // differed, posters would overlap or leave gaps.
                carousel.m_gridItem = posters.Add<Grid>(grid => grid.CellWidth = Width);
                carousel.m_Center = posters.Add<CenterOnChild>();
                carousel.m_fRunInterval = SecondsEach;
                carousel.m_wcExtendScroll = posters.Add<WrapContent>(wrap => wrap.ItemSize = Width);
            });
        });
    }

    /// <summary>
    /// Gives each poster its size but no picture name; the sprite is handed to LogoItem for that.
    /// DragScroll sits on the poster, because that is what the player's finger meets.
    /// </summary>
    private static Node BuildPoster()
    {
        var poster = new Node("Poster");
        var picture = poster.Add<Sprite>(sprite => sprite.Atlas = Atlas.Find(Art));
        picture.SetSize(Width, Height);
        poster.Add<DragScroll>();
        poster.Add<LogoItem>(item => item.m_spLogo = picture);
        return poster;
    }
}
