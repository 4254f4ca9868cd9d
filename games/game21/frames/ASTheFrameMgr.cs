/*
 * Drives the reels of the board and the icons that celebrate over them. A spin runs through Play,
 * SetFinalFrames and UntilAtRest, with StopAll or a column's button cutting it short. After Play
 * the frames turn without end; SetFinalFrames gives them their icons and starts their countdown,
 * so it must come before any stop. RollCentre spins the middle frame once more for a totem. Each
 * frame's destination is also what PlayIcons shows as celebrating.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game21;

/// <summary>The nine frames, which stop one after the other, and the icons that celebrate over them.</summary>
public sealed class ASTheFrameMgr
{
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G21 speed;
    private readonly ASTheFrame[] singleFields;
    private readonly SymbolLayer symbols;
    private readonly HitArea[] ButtonSingleStop;
    /// <summary>
    /// True while landings are to be heard. Play sets it; StopAll and RollCentre clear it, which
    /// makes their landings silent.
    /// </summary>
    private bool theStop;

    public ASTheFrameMgr(SlotScene kit, SoundHolder sounds, GameSpeed_G21 speed)
    {
        (this.sounds, this.speed) = (sounds, speed);
        var (shape, cells) = (kit.Shape, kit.Shape.Cells);
        foreach (var cell in cells)
            kit.Reels.AddSprite("socket", cell.X, cell.Y, atlas: kit.Bundle);
        var rows = kit.AddRows();
        // Integer division picks the row: with 3 columns, frame 5 goes to row 1.
        singleFields = [.. cells.Select((cell, frame) => AddFrame(kit, rows[frame / shape.Columns], cell.X))];
        symbols = kit.AddSymbols(RankOf);
        symbols.Init(cells, GameData.FirstTotem);
        ButtonSingleStop = [.. Enumerable.Range(0, shape.Columns).Select(column => AddColumnStop(kit, column))];
    }

    /// <summary>From the result until the last frame is told to stop.</summary>
    public int TicksToStop(bool isTurbo) =>
        StopTick(isTurbo) + (GameData.Frames - 1) * speed.m_ASTheFrameMgr_iRoll_StopTick_Plus;

    public void Show(int[] icons)
    {
        foreach (var (frame, icon) in singleFields.Zip(icons))
            frame.Show(icon);
    }

    public void Play(bool isTurbo)
    {
        theStop = true;
        sounds.PlaySound("roll", loop: true);
        // Each frame gets its own count, a step later than the one before: a first stop of 110
        // with a step of 15 gives 110, 125, 140 and so on. The counts stand still until getPacket
        // is set.
        foreach (var (number, frame) in singleFields.Index())
        {
            frame.getPacket = false;
            frame.Begin(
                StopTick(isTurbo) + number * speed.m_ASTheFrameMgr_iRoll_StopTick_Plus,
                speed.m_ASTheFrameMgr_fTopSpeed
            );
        }
    }

    /// <summary>The frames may stop from now on. One whose byte names no icon keeps that of the last round.</summary>
    public void SetFinalFrames(byte[] frames)
    {
        foreach (var (frame, value) in singleFields.Zip(frames))
        {
            // A byte that stands for a totem becomes an icon from FirstTotem on, and others are
            // icons as they are. With 3 totems the limit is 40, so 40 and above leave the old
            // destination. The frame is released either way, or the round would never come to
            // rest.
            if (value < 10 * (GameData.Totems + 1))
                frame.destination = GameData.TotemOf(value) is { } totem ? GameData.FirstTotem + totem : value;
            frame.getPacket = true;
        }
        // The column buttons open only now: a frame stopped earlier would land on the last round's
        // icon.
        foreach (var button in ButtonSingleStop)
            button.Enabled = speed.g_ASRef_bIsUseButtonSingleStop;
    }

    /// <summary>The player stops all frames; they land without a sound.</summary>
    public void StopAll()
    {
        // This must precede the stops, because every landing asks theStop whether to sound. The
        // roll is ended here for the same reason: silent landings don't end it.
        theStop = false;
        sounds.StopSound("roll");
        for (var column = 0; column < ButtonSingleStop.Length; column++)
            stopLine(column);
    }

    /// <summary>
    /// The roll is stopped here once more for rounds in which no landing has done so, and buttons
    /// that were not pressed are closed until the next result.
    /// </summary>
    public IEnumerator UntilAtRest()
    {
        yield return Wait.While(() => !Array.TrueForAll(singleFields, frame => frame.IsAtRest));
        sounds.StopSound("roll");
        foreach (var button in ButtonSingleStop)
            button.Enabled = false;
    }

    /// <summary>The totem has left the centre, which turns on to the icon that it has brought.</summary>
    public void RollCentre(int icon)
    {
        // Show also overwrites the destination and puts the frame to rest, so the real icon can
        // only be set after it, and Begin comes last.
        var centre = singleFields[GameData.Centre];
        // the totem itself is not seen again
        centre.Show(Maths.RandomInt(0, GameData.FirstTotem));
        (centre.destination, centre.IsShown, theStop) = (icon, true, false);
        // getPacket is still set from this round's result, so the frame counts down at once.
        centre.Begin(speed.m_ASTheFrameMgr_iAnimationRoll_StopTick, speed.m_ASTheFrameMgr_fTopSpeed);
    }

    /// <summary>
    /// Hiding the upper picture is enough, as the lower one lies a whole cell below when the frame
    /// rests.
    /// </summary>
    public void HideCentre() => singleFields[GameData.Centre].IsShown = false;

    /// <summary>Lets icons celebrate beside those that do already.</summary>
    public void PlayIcons(bool[] marked)
    {
        for (var frame = 0; frame < marked.Length; frame++)
        {
            if (!marked[frame])
                continue;
            // The icon is read from the destination, so a centre that a totem has changed
            // celebrates with its new icon.
            symbols.SetIcon(frame, singleFields[frame].destination);
            symbols.Win(frame);
        }
    }

    public void StopIconAni()
    {
        symbols.Dim(false);
        foreach (var symbol in symbols.Symbols)
            symbol.Shown = false;
    }

    /// <summary>
    /// The arms are tried from the top, so the dragon is settled before the range from BonusIcon
    /// on, and gear is asked only for icons below that range.
    /// </summary>
    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            GameData.Dragon => SymbolRank.Wild,
            >= GameData.BonusIcon => SymbolRank.Scatter,
            _ when GameData.IsGear(icon) => SymbolRank.Low,
            _ => SymbolRank.High,
        };

    private int StopTick(bool isTurbo) =>
        isTurbo ? speed.m_ASTheFrameMgr_iRoll_StopTickForTurbo : speed.m_ASTheFrameMgr_iRoll_StopTick;

    /// <summary>
    /// Both pictures hang on one node, and the frame moves them within it. ASTheFrame.OnCreated
    /// sizes its rebound by singleTextureHeight, so the height has to be set before that runs.
    /// </summary>
    private ASTheFrame AddFrame(SlotScene kit, Node row, float x)
    {
        var node = row.AddNode("Frame", x);
        var (up, down) = (kit.BuildCell(), kit.BuildCell());
        (up.Parent, down.Parent) = (node, node);
        return node.Add<ASTheFrame>(frame =>
        {
            (frame.upPic, frame.downPic) = (up.Need<Sprite>(), down.Need<Sprite>());
            frame.singleTextureHeight = (int)kit.Shape.CellHeight;
            frame.Landed.Add(PlayLanding);
        });
    }

    /// <summary>
    /// Every frame calls this on landing. The first to land ends the rolling sound, and each one
    /// adds its own knock.
    /// </summary>
    private void PlayLanding()
    {
        if (!theStop)
            return;
        sounds.StopSound("roll");
        sounds.PlaySound("frame_stop");
    }

    /// <summary>Lies over the panel's swipe area.</summary>
    private HitArea AddColumnStop(SlotScene kit, int column)
    {
        var button = kit.Amounts.AddNode("ColumnStop", kit.Shape.MiddleOfColumn(column).X);
        button.Add<Sprite>().SetSize((int)kit.Shape.CellWidth, (int)kit.Shape.Size.Y);
        Touch.On(button).Click.Add(_ => stopLine(column));
        var area = button.Need<HitArea>();
        area.Enabled = false;
        return area;
    }

    /// <summary>
    /// Stepping by the number of columns walks down one column: column 1 of 3 stops frames 1, 4 and
    /// 7. A frame that is no longer rolling ignores the call.
    /// </summary>
    private void stopLine(int column)
    {
        for (var frame = column; frame < singleFields.Length; frame += ButtonSingleStop.Length)
            singleFields[frame].Stop();
        ButtonSingleStop[column].Enabled = false;
    }
}
