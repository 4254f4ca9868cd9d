/*
 * Runs the bonus wheels round by round: it lays out the prizes, spins both wheels to them, opens
 * or closes a pointer and lights up what was hit. Open or ChangeNext must come before Play and
 * ShowPrizes, since they store the round through Lay and give the wheels their stops. The number
 * of prizes in a round is the number of pointers it ends with. m_nCurrentPoint holds how many are
 * open now, and the difference between the two steers both Lay and CheckAddPoint.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game23;

/// <summary>
/// The bonus: a wheel of gems and, inside it, one of multipliers, under one to four pointers. In their middle the genie
/// rises from his lamp.
/// </summary>
public sealed class WheelMgr : Component
{
    private const float Y = 23;
    private const int OutsideSize = 474;
    private const int InsideSize = 254;
    private const int OutsideTurns = 3;
    private const int InsideTurns = 5;

    /// <summary>The inner wheel rests here in a round that opens a pointer, and in no other.</summary>
    private const int m_nAddPointPos = 0;

    private SoundHolder sounds = null!;
    private WheelObj m_OutsideWheel = null!;
    private WheelObj m_InsideWheel = null!;
    private Pointer[] pointers = [];
    private Character genie = null!;
    private Node roundSign = null!;
    private AbstractSpriteNumber roundNumber = null!;
    private BonusRoundData round = null!;
    /// <summary>
    /// Open pointers are the first so many of the array. CheckAddPoint changes this only after the
    /// spin, so during Lay it still tells the state before the round.
    /// </summary>
    private int m_nCurrentPoint;
    /// <summary>
    /// Wheels still turning; each Spin routine takes one off as its wheel stops.
    /// </summary>
    private int spinning;

    public static WheelMgr Create(SlotScene kit, SoundHolder sounds) =>
        SlotScene.AddLayer(kit.Root, "Wheels", 3).AddNode("Stage", 0, Y).Add<WheelMgr>(it => it.Build(kit, sounds));

    public void Open(BonusRoundData first)
    {
        Node.Active = true;
        m_OutsideWheel.Reset();
        m_InsideWheel.Reset();
        setMaskHide();
        // This must precede Lay, which compares it with the prizes of the first round.
        m_nCurrentPoint = 1;
        for (var i = 0; i < pointers.Length; i++)
            pointers[i].Reset(isOpen: i == 0);
        SetRound(1);
        var (gems, multipliers) = Lay(first);
        m_OutsideWheel.Set(gems);
        m_InsideWheel.Set(multipliers);
    }

    public void Close() => Node.Active = false;

    /// <summary>All prizes of the wheels change into those of the next round.</summary>
    public IEnumerator ChangeNext(BonusRoundData next, int number)
    {
        setMaskHide();
        SetRound(number);
        sounds.PlaySound("gems_change");
        genie.Play(Acts.CheerName);
        var (gems, multipliers) = Lay(next);
        // The inner change runs alongside and takes 8 × 0.04 + 0.5 = 0.82 seconds. The outer one
        // takes 1.14, so waiting for that alone covers both.
        Run(m_InsideWheel.Change(multipliers, step: 0.04f));
        yield return m_OutsideWheel.Change(gems, step: 0.08f);
    }

    /// <summary>Both wheels turn against each other. The first gem then may open or close a pointer.</summary>
    public IEnumerator Play()
    {
        yield return Wait.Frames(30);
        sounds.PlaySound("wheel_roll", loop: true);
        // Both are counted before either starts; otherwise the wait below could end before the
        // inner wheel has been set going.
        spinning = 2;
        Run(Spin(m_OutsideWheel, OutsideTurns));
        yield return Wait.Frames(10);
        Run(Spin(m_InsideWheel, InsideTurns));
        yield return Wait.While(() => spinning > 0);
        yield return CheckAddPoint();
    }

    /// <summary>Darkens what has not been hit, and lets light flow to the pointers.</summary>
    public IEnumerator ShowPrizes()
    {
        m_OutsideWheel.ShowMask(round.Prizes.Length);
        m_InsideWheel.ShowMask(round.Prizes.Length);
        sounds.PlaySound("gem_light");
        // The lights take equally long, so all but the last run on their own and the last one is
        // waited for. A round needs at least one prize and no more than there are pointers.
        foreach (var pointer in pointers.Take(round.Prizes.Length - 1))
            Run(pointer.FlowIn());
        yield return pointers[round.Prizes.Length - 1].FlowIn();
    }

    public void StopLights()
    {
        foreach (var pointer in pointers)
            pointer.StopLight();
        // CheckAddPoint put these highlights out after the spin; only open pointers get them back.
        foreach (var pointer in pointers.Take(m_nCurrentPoint))
            pointer.Highlight(true);
    }

    private void setMaskHide()
    {
        m_OutsideWheel.HideMask();
        m_InsideWheel.HideMask();
    }

    /// <summary>
    /// Stores the round and draws where each wheel will stop. Targets are laid relative to that
    /// stop, so any stop brings them under their pointers.
    /// </summary>
    private (Prizes Gems, Prizes Multipliers) Lay(BonusRoundData next)
    {
        round = next;
        var stop =
            m_nCurrentPoint < next.Prizes.Length
                ? m_nAddPointPos
                : Maths.RandomInt(m_nAddPointPos + 1, WheelLayout.Places);
        return (
            WheelLayout.LayGems([.. next.Prizes.Select(prize => prize.Gem)], Maths.RandomInt(0, WheelLayout.Places)),
            WheelLayout.LayMultipliers([.. next.Prizes.Select(prize => prize.Multiplier)], stop)
        );
    }

    private IEnumerator Spin(WheelObj wheel, int turns)
    {
        yield return wheel.Spin(turns);
        spinning--;
        // The first wheel to stop tells by its sound what the first gem does. The rolling sound
        // goes on until the second one stops too.
        if (spinning == 1)
        {
            sounds.PlaySound(
                round.Prizes[0].Gem switch
                {
                    WheelPrize.Last => "wheel_stop_end",
                    WheelPrize.Opens => "wheel_stop_open",
                    WheelPrize.Closes => "wheel_stop_close",
                    _ => "wheel_stop",
                }
            );
            yield break;
        }
        sounds.StopSound("wheel_roll");
        sounds.PlaySound("wheel_stop_inner");
    }

    private IEnumerator CheckAddPoint()
    {
        foreach (var pointer in pointers.Take(m_nCurrentPoint))
            pointer.Highlight(false);
        // One call moves the count by one at most, so a round should have at most one prize more
        // or fewer than there are open pointers.
        if (m_nCurrentPoint < round.Prizes.Length)
        {
            genie.Play("call");
            // The old count is the index of the next closed pointer: with one open, pointers[1]
            // opens and the count becomes 2.
            yield return pointers[m_nCurrentPoint++].Open();
        }
        else if (m_nCurrentPoint > round.Prizes.Length)
        {
            // Here the count drops first, since the last open pointer has the index count - 1:
            // from 3, pointers[2] closes.
            yield return pointers[--m_nCurrentPoint].Close();
        }
    }

    private void SetRound(int number)
    {
        roundNumber.SetNumber(number);
        Tween.Value(1.5f, 1, 0.35f, size => roundSign.LocalScale = new(size, size, 1)).Ease(Ease.OutBack).Bind(this);
    }

    private void Build(SlotScene kit, SoundHolder soundHolder)
    {
        sounds = soundHolder;
        Node.AddRays(0, 0, 980, "#ffd890a0");
        var outside = Node.AddSprite("wheel_outside", 0, 0, OutsideSize, OutsideSize, kit.Bundle);
        m_OutsideWheel = new(
            outside,
            radius: OutsideSize * 0.372f,
            m_bClockWise: true,
            place =>
            {
                // The first gem is only a start; Open sets the real prizes. The returned action
                // keeps hold of this sprite and swaps its picture, so the slot needs no knowledge
                // of gems.
                var gem = place.AddSprite(GemName(0), 0, 0, 78, 78, kit.Bundle);
                return prize => gem.SpriteName = GemName(prize);
            }
        );
        var inside = Node.AddSprite("wheel_inside", 0, 0, InsideSize, InsideSize, kit.Bundle);
        m_InsideWheel = new(
            inside,
            radius: InsideSize * 0.378f,
            m_bClockWise: false,
            place =>
            {
                var number = kit.AddNumber(place, 0, 0, 31);
                return prize => number.SetNumber($"x{WheelPrize.ValueOf(prize)}");
            }
        );
        pointers = Array.ConvertAll(
            WheelLayout.m_PrizePos,
            place => new Pointer(kit, soundHolder, Node, 90 - 360f * place / WheelLayout.Places)
        );
        genie = Character.Create(Node, kit.Bundle, "hero", 140, 0, -72);
        genie.Add(Acts.Hover(), Acts.Twirl("call", 1.2f));
        AddGemPays(kit);
        Node.Add<Lobby.TakenCorner>();
        roundSign = Node.AddSprite("window", 480, 130, 250, 150, kit.Bundle).Node;
        roundSign.AddLabel("回合", 0, 28, 30, TextStyle.Gold);
        roundNumber = kit.AddNumber(roundSign, 0, -22, 50);
        // The stage stays hidden until Open.
        Node.Active = false;
    }

    /// <summary>What each gem is worth.</summary>
    private void AddGemPays(SlotScene kit)
    {
        var sheet = Node.AddSprite("window", -480, 0, 260, 420, kit.Bundle).Node;
        for (var gem = 0; gem < WheelPrize.Gems; gem++)
        {
            // Two columns, filled row by row: gem 0 lies at (-72, 132), gem 3 at (32, 44).
            var (x, y) = (gem % 2 * 104 - 72, 132 - gem / 2 * 88);
            sheet.AddSprite(GemName(gem), x, y, 58, 58, kit.Bundle);
            kit.AddNumber(sheet, x + 48, y, 36).SetNumber(WheelPrize.PayOfGem(gem));
        }
    }

    /// <summary>
    /// Gems count from 0 but pictures from 1, with two digits: gem 0 is "gem_01".
    /// </summary>
    private static string GemName(int gem) => $"gem_{gem + 1:00}";
}
