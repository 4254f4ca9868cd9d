using System.Collections;
using Engine;
using Games.Kit;
using static Game61.Rules;

namespace Game61;

/// <summary>The three boards as one machine: they stop in turn, and in each kind of game their wilds come in another way.</summary>
public sealed class CBarMachine
{
    private const int SLOT_PLAY_TIME = 25;
    private const int FramesBetweenBoards = 30;
    private const int FG_WILD_TIME = 30;

    /// <summary>While the last die is awaited, each reel runs on so long after the one before it.</summary>
    private const int TeaserFrames = 6;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly Gods gods;
    private readonly CBarManager[] boards;
    private readonly Sprite m_Ready;

    /// <summary>What the reels show, or showed before they started.</summary>
    private int[] shown = [];

    /// <summary>The free spin whose reels are running.</summary>
    private FreeGameData? freeSpin;
    private long latestTallWild;

    /// <summary>A short wild of this free spin has sounded.</summary>
    private bool hasWildSounded;

    public CBarMachine(SlotScene kit, SoundHolder sounds, Gods gods)
    {
        (this.kit, this.sounds, this.gods) = (kit, sounds, gods);
        var wilds = SlotScene.AddLayer(kit.Board, "Wilds", 3);
        (wilds.Need<Panel>().Clipping, wilds.Need<Panel>().BaseClip) = (Clipping.Soft, kit.Shape.Area);
        boards = [.. Enumerable.Range(0, Boards).Select(board => CBarManager.Create(kit, wilds, board))];
        foreach (var key in Enumerable.Range(0, Boards * Reels))
        {
            var reel = boards[key / Reels].Reel(key % Reels);
            reel.m_funOnStop.Add(() =>
            {
                if (m_eStopRollStauts != EPlayStatus.Simultaneous || key % Reels == Reels - 1)
                    sounds.PlaySound("reel_stop");
            });
            reel.Rested.Add(() => OnPlayFreeWild(key));
        }
        boards[^1].Reel(Reels - 1).m_funOnStop.Add(() => sounds.StopSound("reel"));
        m_Ready = kit.Front.AddSprite("win_frame", 0, 0, 98, 304, kit.Bundle);
        m_Ready.Node.AddLight("glow", 0, 0, 0, "#ff9ad0").Breathing(0.4f, 0.3f).SetSize(170, 430);
        m_Ready.Node.AddGlints(0, 0, 80, 290, rate: 12);
        m_Ready.Node.Active = false;
    }

    public enum EPlayStatus
    {
        /// <summary>Board after board. Only so can the last one keep the player waiting for its die.</summary>
        InOrderStop,

        /// <summary>All boards at once, and only their last reels sound.</summary>
        Simultaneous,

        /// <summary>All boards at once, and every reel sounds.</summary>
        OrderAndSimultaneous,
    }

    public EPlayStatus m_eStopRollStauts { get; set; }

    private bool StopsInOrder => m_eStopRollStauts == EPlayStatus.InOrderStop;

    public void SetGameMode(enuGameType type)
    {
        foreach (var board in boards)
            board.m_GameType = type;
    }

    /// <summary>Shows symbols at once, without tall or great wilds.</summary>
    public void InitSlotIcon(int[] icons)
    {
        shown = icons;
        foreach (var board in boards)
        {
            board.Wilds.Clear();
            board.AssignSlotIcon(icons);
        }
    }

    /// <summary>All reels start, and run until they are given a stop.</summary>
    public void Play()
    {
        foreach (var board in boards)
        {
            board.play(1, null);
            board.Wilds.Play();
        }
        sounds.PlaySound("spin");
        sounds.PlaySound("reel", loop: true);
    }

    /// <summary>With dice on the first two boards, the third one keeps the player waiting.</summary>
    public IEnumerator StopNormal(int[] icons)
    {
        var dice = DiceCells(icons);
        var isTeased = StopsInOrder && dice is [>= 0, >= 0, _];
        SetTarget(icons, isTeased ? Boards - 1 : Boards);
        foreach (var cell in dice.Where(cell => cell >= 0))
            for (var reel = 0; reel < Reels; reel++)
                boards[cell / BoardCells].Reel(reel).m_bShowDice = reel == cell % BoardCells / Rows;
        return isTeased ? PlayReady(dice) : UntilRest();
    }

    /// <summary>For a spin without a result.</summary>
    public IEnumerator StopAsBefore()
    {
        SetTarget(shown, boardsToStop: 0);
        foreach (var board in boards)
            board.SetStop(0);
        return UntilRest();
    }

    /// <summary>God after god throws his wilds, one every five frames.</summary>
    public IEnumerator PlayNormalWild(CGameData result)
    {
        for (var god = 0; god < Boards; god++)
        {
            Routine? last = null;
            foreach (var (index, (from, to)) in result.ThrowsOf(god).Index())
            {
                if (index == 0)
                    gods.OnRoofs[god].Play("throw");
                last = boards[god].Run(Throw(god, from, to));
                yield return Wait.Frames(5);
            }
            yield return Wait.While(() => last is { Done: false });
        }
    }

    public IEnumerator PlayFree(FreeGameData spin)
    {
        Play();
        (freeSpin, hasWildSounded) = (spin, false);
        SetTarget(spin.Icons);
        yield return UntilRest();
        freeSpin = null;
        yield return Wait.While(() => Time.Frame < latestTallWild + FG_WILD_TIME);
        if (spin.m_Free1x4s.Count == 0)
            yield break;
        foreach (var (key, run) in spin.m_Free1x4s)
            Grow(key, run);
        CheerWholeReel();
        yield return Wait.Frames(FG_WILD_TIME);
    }

    public IEnumerator PlaySuperWild(SuperWildData spin)
    {
        Play();
        SetTarget(spin.Icons);
        return UntilRest();
    }

    public void Play_SuperWild(SuperWildData.SSuperWild square)
    {
        sounds.PlaySound(square.Size is 2 or 3 ? "landing" : "landing_great");
        boards[square.God].Run(boards[square.God].Wilds.Play_SuperWild(square));
    }

    /// <summary>These cells celebrate, and all boards darken. Negative cells are skipped.</summary>
    public void PlayIcon(IEnumerable<int> cells)
    {
        foreach (var cell in cells)
            PlayEffect(cell, withFrame: true);
        foreach (var board in boards)
            board.SetBlack(true);
    }

    /// <summary>No cell celebrates any more, but the boards stay dark.</summary>
    public void ResetLoopPlay()
    {
        for (var cell = 0; cell < Cells; cell++)
            StopEffect(cell);
    }

    public void ResetEffect()
    {
        ResetLoopPlay();
        foreach (var board in boards)
            board.SetBlack(false);
    }

    private void PlayEffect(int cell, bool withFrame = false)
    {
        if (cell >= 0)
            boards[cell / BoardCells].PlayEffect(cell % BoardCells, withFrame);
    }

    private void StopEffect(int cell)
    {
        if (cell >= 0)
            boards[cell / BoardCells].StopEffect(cell % BoardCells);
    }

    private IEnumerator UntilRest() => Wait.While(() => Array.Exists(boards, board => board.IsRunning));

    private void SetTarget(int[] icons, int boardsToStop = Boards)
    {
        shown = icons;
        foreach (var board in boards)
            board.SetTarget(icons);
        foreach (var board in boards[..boardsToStop])
            board.SetStop(SLOT_PLAY_TIME + (StopsInOrder ? FramesBetweenBoards * board.Board : 0));
    }

    /// <summary>A frame walks over the last board's reels as they stop one by one, until its die has come.</summary>
    private IEnumerator PlayReady(int[] dice)
    {
        yield return Wait.While(() => boards[0].IsRunning || boards[1].IsRunning);
        PlayEffect(dice[0]);
        PlayEffect(dice[1]);
        var (last, diceReel) = (boards[^1], dice[^1] < 0 ? Reels - 1 : dice[^1] % BoardCells / Rows);
        for (var reel = 0; reel <= diceReel; reel++)
        {
            var x = CBarManager.PlaceOf(last.Board * BoardCells + reel * Rows).X;
            (m_Ready.Node.Active, m_Ready.Node.LocalPosition) = (true, new(x, 0, 0));
            CWidgetTween.PlayAlpha(m_Ready, 0, 1, 4);
            sounds.PlaySound($"scatter_{reel + 1}");
            last.Reel(reel).m_iAutoStopTick = TeaserFrames;
            yield return Wait.While(last.Reel(reel).isRun);
        }
        CWidgetTween.PlayAlpha(m_Ready, 1, 0, dice[^1] < 0 ? 1 : 12, frame => frame.Active = false);
        if (dice[^1] >= 0)
            sounds.PlaySound("reveal");
        PlayEffect(dice[^1]);
        for (var reel = diceReel + 1; reel < Reels; reel++)
            last.Reel(reel).m_iAutoStopTick = 15 + TeaserFrames * (reel - diceReel - 1);
        yield return Wait.While(() => last.IsRunning || m_Ready.Node.Active);
        yield return Wait.Frames(9);
        ResetLoopPlay();
    }

    /// <param name="from">Negative if the god has no symbol for it: then he throws it from his roof.</param>
    private IEnumerator Throw(int god, int from, int to)
    {
        PlayEffect(from);
        sounds.PlaySound($"throw_{god}");
        yield return Wait.Frames(20);
        sounds.PlaySound(god == Gods.LongLife ? "flight_far" : "flight");
        var start = from < 0 ? CBarManager.MiddleOf(god) with { Y = 250 } : CBarManager.PlaceOf(from);
        var place = CBarManager.PlaceOf(to);
        // a cloud takes the symbol's place, and shows where the peach will fall
        var target = boards[to / BoardCells].GetSlotUnit(to % BoardCells);
        target.setEnable(false);
        var cloud = kit.Symbols.AddSprite("cloud_rose", place.X, place.Y, 90, 64, kit.Bundle);
        CWidgetTween.PlayScale(cloud, 0, 1, 8);
        yield return gods.FlyPeach(start, place, 29);
        cloud.Node.Destroy();
        StopEffect(from);
        sounds.PlaySound(to < BoardCells ? "transform" : "wild");
        WildBand.Flash(kit, place, 220);
        target.setIcon(WILD_ICON);
        yield return Wait.Frames(16);
    }

    /// <param name="key">The reel that has stopped, 0 to 14.</param>
    private void OnPlayFreeWild(int key)
    {
        if (freeSpin == null || !freeSpin.m_FreeIcons.TryGetValue(key, out var run))
            return;
        latestTallWild = Time.Frame;
        Grow(key, run);
        if (run.Height == Rows)
            CheerWholeReel();
        else if (StopsInOrder || !hasWildSounded)
            sounds.PlaySound("wild");
        hasWildSounded |= run.Height < Rows;
    }

    private void Grow(int key, FreeGameData.SFreeIcon run) =>
        boards[key / Reels].Run(boards[key / Reels].Wilds.Play_FreeWild(key % Reels, run));

    private void CheerWholeReel()
    {
        sounds.PlaySound("expand");
        gods.Say(Gods.Rank, "cheer", Maths.RandomInt(0, 2));
    }
}
