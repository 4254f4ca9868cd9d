/*
 * Plays a round from its Result: entry 0 of m_NormalGameList is the paid spin, and the entries
 * after it are the free spins. Play runs the paid spin, then the duel, then the free games, each
 * if the result has it. PlaySpin serves paid and free spins alike, and CountWin adds the wins to
 * the panel's score, those of the duel too. Prepare has to run before the rest, as it builds the
 * board and the helpers they share.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game50;

/// <summary>Shows a round: the paid spin, the duel of the warriors, and the free spins.</summary>
public sealed class GameView : RoundView<GameData>
{
    /// <summary>Their winning icons draw the sword.</summary>
    private const int Sword = 4;

    private GameSpeed_G50 speed = null!;
    private CastleBoard board = null!;
    private WildBanners banners = null!;
    private WinRun winRun = null!;
    private BonusGame duel = null!;
    private TimedNotice freeNotice = null!;
    private FeatureWin freeWin = null!;
    /// <summary>
    /// The icons to land on when a spin ends without a result; set on entering and after each round
    /// played through.
    /// </summary>
    private int[] lastIcons = [];

    // set by the scene

    public SlotScene Kit { get; set; } = null!;

    public SoundHolder Sounds { get; set; } = null!;

    public Thunder Thunder { get; set; } = null!;

    public Towers Towers { get; set; } = null!;

    /// <summary>
    /// The special icons are matched first. Of the others 0 to 3 rank high, and from the sword, 4,
    /// upward they rank low.
    /// </summary>
    public static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.WILDICON => SymbolRank.Wild,
            GameData.FREEICON or GameData.BONUSICON => SymbolRank.Scatter,
            < Sword => SymbolRank.High,
            _ => SymbolRank.Low,
        };

    public void EnterRoom(int[] icons)
    {
        board.Show(lastIcons = icons);
        Sounds.StartMusic("music", fade: true);
    }

    /// <summary>
    /// Needs Kit, Sounds and Towers set. The speed table comes first because the duel is handed it,
    /// and building the duel also sets the towers to the normal form.
    /// </summary>
    protected override void Prepare()
    {
        speed = SpeedOf<GameSpeed_G50>(Scene.Game);
        board = new(
            Kit,
            Kit.AddReels<Reel>(reel => reel.Fillers = CastleBoard.Fillers),
            new(GameData.BONUSICON + 1, RankOf) { Lines = PayLines.NormalLines.Lines, Sounds = Sounds },
            Towers.Markers
        );
        board.Repeat(Panel.g_loopIconAndLineEffect);
        banners = new(Kit, Sounds);
        winRun = new(Kit);
        duel = new(Kit, Sounds, speed, Towers);
        freeNotice = new(Kit, new("免費遊戲") { Unit = "次", Light = "#8aa0ff" });
        freeWin = new(Kit, "免費遊戲", "#8aa0ff");
    }

    protected internal override IEnumerator Play()
    {
        yield return PlaySpin(0);
        var paid = Result.m_NormalGameList[0];
        // The winning lines are left to repeat only if nothing follows; a duel or free games would
        // need the board for themselves.
        if (Result is { HasBonus: false, HasFreeGames: false })
            Panel.g_loopIconAndLineEffect.Arm(paid.m_LineDataList, WinnersOf(paid));
        if (Result.HasBonus)
            yield return PlayDuel();
        if (Result.HasFreeGames)
            yield return PlayFreeGames();
        // The paid board, not that of the last free spin, since PlayFreeGames puts the paid one
        // back as well.
        lastIcons = paid.m_TargetIcons;
    }

    protected internal override void HandOver()
    {
        if (Panel.ScoreValue > 0 && !Panel.IsNeedShowSuperWin())
            Sounds.PlaySound("collect");
        if (Result.HasFreeGames)
            Kit.TellTotal();
        base.HandOver();
    }

    /// <summary>
    /// The reels are already turning, so they are given the icons of the last known board and
    /// stopped in the plain rhythm.
    /// </summary>
    protected internal override IEnumerator StopWithoutResult()
    {
        board.Set(lastIcons);
        return board.Stop(new Rhythm());
    }

    private static bool[] WinnersOf(NormalData spin) => LineData.CellsOf(spin.m_LineDataList, spin.m_Icons.Length);

    /// <summary>
    /// Looks at the target icons, those that stand after the banners have unrolled, so an icon
    /// covered by a wild is not marked.
    /// </summary>
    private static bool[] CellsOf(NormalData spin, int icon) => Array.ConvertAll(spin.m_TargetIcons, it => it == icon);

    /// <summary>
    /// The reels land on StopsOf(spin), the banners unroll over them, and only then does the board
    /// take the target icons, after which the banners can go unseen. Wins are shown last, as they
    /// belong to the target icons.
    /// </summary>
    private IEnumerator PlaySpin(int number)
    {
        board.Clear();
        board.Start();
        yield return KeepSpinning(Panel.IsTurbo ? speed.g_iGameRoot_AutoStopTickWithTurbo : 30);
        var spin = Result.m_NormalGameList[number];
        board.Set(CastleBoard.StopsOf(spin));
        // A pressed stop beats turbo: the step is 0 and no reel is held back for free icons.
        // Otherwise reels may wait for a third one.
        yield return board.Stop(
            new Rhythm
            {
                StopStep =
                    IsStopPressed ? 0
                    : Panel.IsTurbo ? speed.g_iGameRoot_RollStopTickWithTurbo
                    : 8,
            },
            IsStopPressed ? [] : PayLines.NormalForm.Awaiting(CellsOf(spin, GameData.FREEICON), needed: 3)
        );
        yield return banners.Unroll(spin, speed.g_fGameRoot_WildMoveSpeed);
        board.Show(spin.m_TargetIcons);
        banners.Clear();
        if (spin.m_iScore > 0)
            yield return ShowWin(spin);
    }

    /// <summary>
    /// The ticks are moments counted from the start of the win, so each wait is the difference of
    /// two. With 60, 75, 120 and 180 the waits are 60, 15 and 45 frames, and the count gets the
    /// last 60.
    /// </summary>
    private IEnumerator ShowWin(NormalData spin)
    {
        var winners = WinnersOf(spin);
        board.Celebrate(winners);
        if (winners.Index().Any(cell => cell.Item && spin.m_TargetIcons[cell.Index] == Sword))
            Sounds.PlaySound("sword");
        yield return Wait.Frames(speed.g_iGameRoot_CountingStep0_Tick2);
        Sounds.PlaySound("line");
        yield return Wait.Frames(speed.g_iGameRoot_CountingStep0_Tick3 - speed.g_iGameRoot_CountingStep0_Tick2);
        board.DrawLines(spin.m_LineDataList);
        yield return Wait.Frames(speed.g_iGameRoot_CountingStep0_Tick4 - speed.g_iGameRoot_CountingStep0_Tick3);
        yield return CountWin(
            spin.m_iScore,
            speed.g_iGameRoot_CountingStep0_Tick5 - speed.g_iGameRoot_CountingStep0_Tick4
        );
    }

    /// <summary>
    /// The score grows after the win has been shown. The duel gets this method as its count, so its
    /// wins reach the panel in the same way.
    /// </summary>
    private IEnumerator CountWin(long win, int frames)
    {
        Sounds.PlaySound(Kit.IsSmall(win) ? "win_small" : "win_medium");
        yield return winRun.Show(win, frames);
        Panel.ScoreValue += win;
    }

    private IEnumerator PlayDuel()
    {
        yield return Wait.Frames(speed.g_iGameRoot_CheckBonusToBonus);
        board.Clear();
        board.Celebrate(CellsOf(Result.m_NormalGameList[0], GameData.BONUSICON));
        SoundHolder.StopMusic(fade: true);
        Sounds.PlaySound("horn");
        yield return Wait.Frames(90);
        // The base board is cleared through the callback, once the change of world covers it.
        yield return duel.Play(Result.m_BonusGameList, CountWin, onCovered: board.Clear);
        Sounds.StartMusic("music", fade: true);
    }

    /// <summary>
    /// FreeGames gets the award of every spin, the paid one at index 0, and calls back to announce
    /// an award, tell the count and play a spin by its index in the list.
    /// </summary>
    private IEnumerator PlayFreeGames()
    {
        board.IsFree = true;
        yield return new FreeGames
        {
            Announce = AwardFreeGames,
            ShowLeft = left =>
            {
                Panel.setFreeSpinCount(left);
                Sounds.PlaySound("free_count");
            },
            PlayBoard = number =>
            {
                // the storm passes with the last spin
                Thunder.IsRaging &= number < Result.m_NormalGameList.Length - 1;
                return PlaySpin(number);
            },
        }.Play([.. Result.m_NormalGameList.Select(spin => spin.m_iFreeGameCount)]);
        board.IsFree = false;
        Panel.closeFreeSpinSign();
        // Skip(1) leaves out the paid spin, whose win is no part of the free games' total.
        yield return freeWin.Tell(Result.m_NormalGameList.Skip(1).Sum(spin => spin.m_iScore));
        SoundHolder.StopMusic(fade: true);
        // The logo and the paid board come back inside the callback, so the swap takes place
        // during the change of world.
        yield return Kit.Worlds.GoTo(
            "",
            () =>
            {
                Kit.Title.Node.Active = true;
                board.Clear();
                board.Show(Result.m_NormalGameList[0].m_TargetIcons);
            }
        );
        Sounds.StartMusic("music", fade: true);
    }

    /// <summary>
    /// For award 0 the world, the music and the storm change too; an award during the free spins
    /// leaves them as they are. The count on the panel is set after the notice has gone.
    /// </summary>
    private IEnumerator AwardFreeGames(int number, int left)
    {
        board.Clear();
        board.Celebrate(CellsOf(Result.m_NormalGameList[number], GameData.FREEICON));
        Sounds.PlaySound("free_icons");
        yield return Wait.Frames(speed.g_iGameRoot_Free_Tick1);
        Sounds.PlaySound("free_won");
        freeNotice.Open(Result.m_NormalGameList[number].m_iFreeGameCount);
        if (number == 0)
        {
            // the count of free spins takes the logo's place
            yield return Kit.Worlds.GoTo("free", () => Kit.Title.Node.Active = false);
            Sounds.StartMusic("free", fade: true);
            Thunder.IsRaging = true;
        }
        yield return Wait.Frames(speed.g_iGameRoot_Free_Tick2 - speed.g_iGameRoot_Free_Tick1);
        freeNotice.Close();
        yield return freeNotice.UntilGone();
        Panel.setFreeSpinCount(left);
    }
}
