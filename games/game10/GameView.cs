/*
 * Adds this game's own show to the course of a spin: sounds for teasers, lightning for the
 * jackpot, flames on wins and the opening of the free games. Dress() builds the pieces once, and
 * the other overrides only set them going. For a bonus, StartBonusShow() starts the swirl and
 * BonusAnimEnd() side by side; the latter swaps the symbols and shows the great flower, which
 * EndBonusShow() takes away again.
 */
using System.Collections;
using Engine;
using Games.Kit;
using MultiplyingWilds;
using static MultiplyingWilds.RoundData;

namespace Game10;

/// <summary>Runes burn when they win, Odin calls the lightning, and the snow flowers swirl into one great flower.</summary>
public sealed class GameView : SpinView
{
    /// <summary>What a snow flower leaves in its cell.</summary>
    private const int Frost = 99;
    private const int SwirlFrames = 30;
    /// <summary>
    /// Counted from the start of the swirl, so the great flower takes over 5 frames short of
    /// SwirlFrames.
    /// </summary>
    private const int HandOverFrame = 25;

    protected override int PictureCount => 30;

    protected override float PlaneY => -275;

    protected override Notice Total => new("凱旋盛宴") { Decorate = LayTable };

    private Fjord fjord = null!;
    private Swirl m_BonusAnim = null!;
    private Particles flames = null!;
    private Particles snow = null!;
    private Node greatFlower = null!;
    private AbstractSpriteNumber award = null!;
    private TimedNotice m_FreeGameLogo = null!;

    /// <summary>
    /// The cast relies on Dress() having put a ShieldCounter into Counter.
    /// </summary>
    private ShieldCounter Shield => (ShieldCounter)Counter;

    protected override void Dress()
    {
        fjord = new(Kit, Free, Board.ReelFrames);
        Counter = NewFreeSpinMgr.Create<ShieldCounter>(Kit);
        m_BonusAnim = new(Kit, BonusIndex);
        flames = Kit.AddBurst(Kit.Front, "flame");
        (flames.Gravity, flames.Speed, flames.Spread) = (-420, (10, 70), new(110, 90));
        (flames.Rotation, flames.Spin, flames.Material) = (0, 0, Material.Additive);
        snow = Kit.AddBurst(Kit.Notices, "snowflake");
        (snow.Speed, snow.Life, snow.Gravity) = ((300, 1300), (1, 1.6f), 120);
        // Rays, picture and number all hang on this node, so switching it on or off shows or hides
        // them together.
        greatFlower = Kit.Front.AddNode("GreatFlower").SpringingUp();
        greatFlower.AddRays(0, 0, 900, "#a8e0ff");
        greatFlower.AddSprite("great_flower", 0, 0, 620, 620, Kit.Bundle).Node.Turning(9);
        award = Kit.AddNumber(greatFlower, 0, 0, 190);
        greatFlower.Active = false;
        m_FreeGameLogo = new(Kit, new("免費遊戲") { Unit = "次", Light = "#8ad0ff" });
    }

    protected override void OnTeaser(Teaser teaser)
    {
        if (teaser.HasWild)
            Sounds.PlaySound("wild");
        if (teaser.HasBonus)
            Sounds.PlaySound("scatter_2");
    }

    protected override void OnWin(RoundData board)
    {
        // The index of a cell in the shape is also its index in m_IconsData, which is how the
        // jackpot symbols are found.
        if (board.m_iJPBase > 0)
            fjord.Strike(Board.Shape.Cells.Where((_, cell) => board.m_IconsData[cell] == JPIndex));
    }

    protected override void OnAnimated(bool[] cells, bool withSound) =>
        Burst(flames, 12, cells, icon => WorthOf(icon) > 0);

    /// <summary>
    /// Ends at once, without waiting for the two routines it starts; they run on by themselves.
    /// </summary>
    protected override IEnumerator StartBonusShow(RoundData board)
    {
        Board.Highlight(board.m_bIsBonus, withFrame: true);
        Sounds.PlaySound("swirl");
        m_BonusAnim.Light(board.m_bIsBonus);
        Run(m_BonusAnim.Turn(SwirlFrames, SwirlFrames));
        Run(BonusAnimEnd(board));
        yield break;
    }

    protected override void OnSpinsAdded(int total) => Shield.SetStartShining(total);

    protected override void EndBonusShow()
    {
        greatFlower.Active = false;
        // Same condition as for opening the logo in BonusAnimEnd(): free games won during free
        // games never opened it.
        if (!InBonus)
            m_FreeGameLogo.Close();
        base.EndBonusShow();
    }

    protected override void ShowSpinsLeft(int left, bool isFirst)
    {
        if (isFirst)
            Shield.SetNum(left);
        else
            Shield.SetStart(left);
    }

    private IEnumerator BonusAnimEnd(RoundData board)
    {
        yield return Wait.Frames(HandOverFrame);
        // ConvertAll fills a new array, so the round's data keeps its bonus symbols. The highlight
        // is set again for the new pictures, now without the frame.
        Board.Show(Array.ConvertAll(board.m_IconsData, icon => icon == BonusIndex ? Frost : icon));
        Board.Highlight(board.m_bIsBonus);
        greatFlower.Active = true;
        award.SetNumber(board.m_iBonusCount);
        snow.Emit(70);
        // More free games won within free games leave the music playing and show no logo.
        if (!InBonus)
        {
            SoundHolder.StopMusic();
            m_FreeGameLogo.Open(board.m_iBonusCount);
        }
        Sounds.PlaySound("free_intro");
    }

    private void LayTable(Node sheet)
    {
        // Places 0 to 4 lie 120 apart around the middle, from -240 to 240, with symbol 1 in the
        // centre.
        foreach (var (place, dish) in ((int[])[0, 2, 1, 2, 0]).Index())
            sheet.AddSprite(SymbolNames.Of(dish), (place - 2) * 120, -178, 116, 116, Kit.Bundle).Node.Swaying(6, 0.5f);
    }
}
