/*
 * Owns the light nodes laid over the drums and switches them for the scene. Create hands over the
 * drums and sounds and then builds everything, once. After that the calls come in pairs:
 * ShowSlotExceptFrame with CloseSlotExceptFrame, and ShowIconWin with HideIconWin. Normal spins
 * and respins have frames and flashes of their own, chosen by isRespin.
 */
using System.Collections;
using Engine;
using Game.Tool;
using Games.Kit;
using static Game67.Icon;

namespace Game67;

/// <summary>The lights on the reels: the flash of a landing, the frame round a reel that is held back, and a win.</summary>
public sealed class EffectMgr : Component
{
    private const string NormalLight = "#50b0ff";
    private const string RespinLight = "#ff5020";

    /// <summary>Frames from the third reel's landing until its frame goes out.</summary>
    private const int WaitTime = 2;

    /// <summary>
    /// Pairs of seconds and alpha: up within 0.05 s, full until 0.15 s, gone at 0.4 s. It ends at
    /// 0, as the flashes begin, so they need no hiding.
    /// </summary>
    private static readonly Clip StopFlash = new Clip().Alpha((0, 0), (0.05f, 1), (0.15f, 1), (0.4f, 0));

    private SoundMgr sounds = null!;
    private Drums drums = null!;
    private Node m_ExceptFrame_NG = null!;
    private Node m_ExceptFrame_RG = null!;
    private ClipPlayer[] m_SlotStopEffectUnit_NG = [];

    /// <summary>Two for each reel.</summary>
    private ClipPlayer[] m_SlotStopEffectUnit_RG = [];

    private Sprite winFrame = null!;
    private Node multiSparks = null!;

    /// <summary>Blink over the icons of the greatest wins.</summary>
    private Sprite[] blinks = [];

    public static EffectMgr Create(SlotScene kit, Drums drums, SoundMgr sounds) =>
        kit.Front.Add<EffectMgr>(effects =>
        {
            (effects.drums, effects.sounds) = (drums, sounds);
            // Has to follow the assignment above, since Build adds the halos through drums and
            // ends with a call to drums.HideWin.
            effects.Build(kit);
        });

    /// <summary>A crown, or three red sevens.</summary>
    public static bool IsMultiplied(int[] line) => line.Contains(X15) || line is [RedSeven, RedSeven or Wild, RedSeven];

    public void ShowSlotExceptFrame(bool isRespin)
    {
        sounds.PlayLoopSound(SoundMgr.Anticipation);
        (isRespin ? m_ExceptFrame_RG : m_ExceptFrame_NG).Active = true;
    }

    /// <summary>
    /// Returns at once; the sound and the frame go out two frames later. Both frames are switched
    /// off, so the caller need not say which one was lit.
    /// </summary>
    public void CloseSlotExceptFrame() => Run(CloseSoon());

    public void StartShowStopEffect(bool isRespin, int reel)
    {
        // Respin flashes lie in pairs, lower edge before upper, in the order Build made them: reel
        // 2 has entries 4 and 5. A normal spin has one per reel, at the lower edge.
        foreach (var flash in isRespin ? m_SlotStopEffectUnit_RG.AsSpan(2 * reel, 2) : [m_SlotStopEffectUnit_NG[reel]])
            flash.Play(StopFlash);
    }

    /// <summary>A reel that has stopped between two icons stays dark.</summary>
    public void ShowIconWin(int[] line, bool isRespin)
    {
        drums.Mask.Node.Active = winFrame.Node.Active = true;
        winFrame.Color = Color.FromHex(isRespin ? RespinLight : "#ffd860");
        // Set before the loop, which reads it back to decide whether the blinks show. RedSeven,
        // Wild, RedSeven lights sparks and blinks; three X1 get the frame alone.
        multiSparks.Active = IsMultiplied(line);
        // A reel with icon 0 is passed over and its blink left as it was, so HideIconWin has to
        // come between two wins.
        foreach (var (reel, icon) in line.Index().Where(cell => cell.Item != 0))
        {
            drums.Act(reel, icon);
            (blinks[reel].SpriteName, blinks[reel].Node.Active) = (SymbolNames.Picture(icon), multiSparks.Active);
        }
    }

    public void HideIconWin()
    {
        drums.HideWin();
        winFrame.Node.Active = multiSparks.Active = false;
        foreach (var blink in blinks)
            blink.Node.Active = false;
    }

    private void Build(SlotScene kit)
    {
        var (cells, size) = (kit.Shape.Cells, kit.Shape.Size);
        (m_ExceptFrame_NG, m_ExceptFrame_RG) = (drums.AddHalo(2, NormalLight), drums.AddHalo(2, RespinLight));
        m_SlotStopEffectUnit_NG = [.. cells.Select(cell => AddFlash(cell.X, -1, NormalLight))];
        m_SlotStopEffectUnit_RG =
        [
            .. cells.SelectMany(cell => ((int[])[-1, 1]).Select(side => AddFlash(cell.X, side, RespinLight))),
        ];
        winFrame = Node.AddSprite("win_frame", 0, 0, (int)size.X + 24, (int)size.Y + 24, kit.Bundle)
            .Breathing(0.5f, 0.25f);
        var sparks = Node.AddSparks(Color.FromHex(RespinLight));
        (sparks.Rate, multiSparks) = (70, sparks.Node);
        blinks = [.. cells.Select(cell => Node.AddSprite("", cell.X, 0, 190, 190, kit.Bundle).Breathing(0, 0.25f))];
        foreach (var blink in blinks)
            blink.Material = Material.Additive;
        // Comes last because it touches the win frame, the sparks and the blinks, which must exist
        // by then; it puts them out until the first win.
        HideIconWin();

        ClipPlayer AddFlash(float x, int side, string color)
        {
            var light = Node.AddLight("glow", x, side * size.Y / 2, 0, color);
            light.SetSize(320, 150);
            light.Alpha = 0;
            return light.Node.Add<ClipPlayer>();
        }
    }

    private IEnumerator CloseSoon()
    {
        // The wait keeps frame and sound on for a moment after the call, and both end in the same
        // frame.
        yield return Wait.Frames(WaitTime);
        sounds.StopSound(SoundMgr.Anticipation);
        m_ExceptFrame_NG.Active = m_ExceptFrame_RG.Active = false;
    }
}
