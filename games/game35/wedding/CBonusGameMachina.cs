/*
 * Plays the wedding on a table that drops over the board and is pulled up at the end. Play goes
 * through the couples one by one; in PlayCouple the waiting card is turned up on the right while
 * the light seeks its partner, which then flies to the left cushion. The couple's factor is shown
 * and its win added to won, whose sum stands below the cards and at the end in the closing
 * picture. The outcome is fixed beforehand, and only the show happens here. Clear must run before
 * each couple, as the cards and signs are used again.
 */
using System.Collections;
using System.Numerics;
using Engine;
using Games.Kit;
using Jux;

namespace Game35;

/// <summary>The wedding: for each card that waits on the cushion, the light finds a partner among the thirty guests.</summary>
public sealed class CBonusGameMachina
{
    private const int CardWidth = 138;
    private const int CardHeight = 180;
    private const float Apart = 150;
    private const float CardY = 34;

    /// <summary>Where a couple's sum comes to lie: below the cards.</summary>
    private const float SumY = -102;
    private const float SumSize = 0.6f;
    private const int Candles = 5;

    /// <summary>For which the end's sum stays after its show, at any speed, so that it can be read.</summary>
    private const int ReadFrames = 100;

    private static readonly Color Shaded = Color.FromHex("#6a5a70");

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G35 speed;
    private readonly Bounties bounties;
    private readonly Node table;
    private readonly BoardFlight flight;
    private readonly CBonusMarry marryMachina;
    private readonly Node cushions;
    private readonly TurningCard rateCard;
    private readonly Sprite rateFrame;
    private readonly TurningCard partner;
    private readonly Node sign;
    private readonly AbstractSpriteNumber times;
    private readonly Label count;
    private readonly Sprite plate;
    private readonly Label sum;
    private readonly CLightMachina m_fiveLightMachine;
    private readonly Node gameOver;
    private readonly AbstractSpriteNumber total;
    private readonly Particles petals;
    private readonly Title title;
    /// <summary>
    /// The sum of bet times factor over the couples shown so far. Play sets it to zero, so one
    /// object serves any number of weddings.
    /// </summary>
    private long won;

    public CBonusGameMachina(SlotScene kit, SoundHolder sounds, GameSpeed_G35 speed, Bounties bounties)
    {
        (this.kit, this.sounds, this.speed, this.bounties) = (kit, sounds, speed, bounties);
        table = SlotScene.AddLayer(kit.Root, "Wedding", 4);
        table.LocalPosition = new(0, 13, 0);
        flight = new(table);
        table.AddSprite("table", atlas: kit.Bundle);
        marryMachina = new(table, kit.Bundle, sounds);
        m_fiveLightMachine = new(
            table.Need<Panel>(),
            [.. Enumerable.Range(0, Candles).Select(row => Banquet.AddCandles(kit, table, row))],
            5,
            60
        );
        table.AddLight("glow", 0, 0, 620, "#ffb0c060").Breathing(0.5f, 1.4f);
        cushions = table.AddNode("Cushions", 0, CardY);
        foreach (var side in (int[])[-1, 1])
            cushions.AddSprite("cushion", side * Apart, 0, atlas: kit.Bundle);
        rateCard = AddCard(Apart);
        rateFrame = rateCard.Node.AddSprite("bonus_0", 0, 0, CardWidth + 14, CardHeight + 14, kit.Bundle);
        partner = AddCard(-Apart);
        sign = table.AddNode("Sign", 0, CardY + 22);
        sign.AddSprite("heart", 0, 0, 150, 150, kit.Bundle).Node.Beating(1.06f);
        times = kit.AddNumber(sign, 0, 4, 60);
        count = table.AddLabel("", 0, CardY - 74, 24, TextStyle.Gold);
        plate = table.AddSprite("field", 0, SumY, 470, 66, kit.Bundle);
        sum = plate.Node.AddLabel("", 0, 1, 30, TextStyle.Gold);
        petals = Banquet.AddPetals(kit, table);
        gameOver = Banquet.AddGameOver(kit, table);
        total = kit.AddNumber(gameOver, 0, -104, 62);
        title = new(kit, "良緣盛宴", "佳偶天成") { Place = new(0, 216) };
        table.Active = false;
    }

    /// <summary>
    /// Has to run to its end before it is started again, since table, cards and sum are shared.
    /// With the round's total bet as bet, the sum equals the win that Croupier.DrawSpin gives the
    /// couples' step.
    /// </summary>
    public IEnumerator Play(CSingleBonus[] couples, long bet)
    {
        table.Active = true;
        marryMachina.reset();
        Clear();
        (cushions.Active, plate.Node.Active, gameOver.Active) = (true, true, false);
        (won, sum.Text) = (0, "");
        sounds.PlaySound("SCREEN_DOWN");
        yield return flight.Drop(
            speed.g_iCBonusGameMachine_Type05_GeneralDelay,
            speed.g_fCNormalGameMachine_BoardUpFroce_GeneralValue,
            speed.g_fCNormalGameMachine_BoardUpForce_MultiplyValue,
            speed.g_iCBonusGameMachine_Type05_Delay
        );
        sounds.StartMusic("bonus");
        title.Open("良緣盛宴");
        yield return Wait.Frames(70);
        title.Close();
        foreach (var (index, couple) in couples.Index())
        {
            count.Text = $"第 {index + 1} / {couples.Length} 對";
            yield return PlayCouple(couple, bet);
        }
        // Set before the closing picture grows, so that the number is already right when it
        // appears.
        total.SetNumber($"{won:N0}");
        yield return ShowGameOver();
        yield return flight.PullUp(
            speed.g_fCNormalGameMachine_NormalPullUp_BoardUpForce,
            speed.g_fCBonusGameMachine_BoardUpForce_Type04AddValue
        );
        table.Active = false;
    }

    private IEnumerator PlayCouple(CSingleBonus couple, long bet)
    {
        Clear();
        marryMachina.showOff();
        yield return Wait.Frames(speed.g_iCBonusGameMachine_Type06_Delay02);
        // Not awaited: the waiting card rolls while the light is already searching, and only the
        // light's run holds up what follows.
        rateCard.Run(
            rateCard.TurnOver(
                () => couple.Rate,
                speed.g_iCBonusCardDisplayer_longRollTime,
                speed.BonusCardDisplayer_force
            )
        );
        var seat = marryMachina.FindSeat(couple.Marry);
        yield return marryMachina.run(seat, speed);

        // The three waits below share this one clock, started when the light has stopped. The
        // partner's flight and the darkening run beside it and add nothing to its time.
        var clock = new TickClock();
        partner.Run(Come(seat));
        // A couple that isn't perfect dims the waiting card during the flight. A perfect one keeps
        // it bright and celebrates only after the wait for that same delay.
        if (!couple.IsPerfect)
            rateCard.Run(Darken());
        yield return clock.Until(speed.g_iCBonusGameMachine_Type07_GeneralDelay);
        if (couple.IsPerfect)
            Celebrate();
        yield return clock.Until(speed.g_iCBonusGameMachine_Type07_Delay04);
        // Without a factor there is no sign, no falling figures and no candle flare, but the waits
        // remain, so the couple takes just as long.
        if (couple.Times > 0)
        {
            sign.Active = true;
            times.SetNumber($"x{couple.Times}");
            rateCard.Run(Motions.Over(0.3f, size => sign.LocalScale = new(size, size, 1), Ease.OutBack));
            (won, sum.Text) = (won + bet * couple.Times, "");
            // The figures lie in a layer of their own, so the table's height is added: 13 - 102
            // gives -89 with the table in its place. As this differs from CNumberDisplayer.Board,
            // their own plate stays hidden and they fall on the table's field, whose text was
            // emptied for them.
            bounties.Show(bet * couple.Times, table.LocalPosition.Y + SumY, SumSize);
            m_fiveLightMachine.Start();
        }
        yield return clock.Until(speed.g_iCBonusGameMachine_Type07_Delay06);
        // The running sum returns here, not the couple's own win: at a bet of 100, factors of 3
        // and then 2 show 300 and then 500.
        sum.Text = $"{won:N0}";
        if (couple.IsPerfect)
            title.Close();
    }

    /// <summary>The card leaves its seat for the cushion.</summary>
    private IEnumerator Come(CMarryField seat)
    {
        // There is no yield in this method, so the card is laid and made visible at the call
        // itself, before the returned motion takes its first step.
        partner.Lay(seat.Card);
        partner.Node.Active = true;
        // The flight starts at the width of 62 that the card is to have at its seat, about 0.45 of
        // its full size, and grows to 1 on the cushion.
        var small = 62f / CardWidth;
        return Motions.OverFrames(
            speed.g_iCBonusGameMachine_Type07_GeneralDelay,
            share =>
            {
                var eased = Ease.OutQuad.At(share);
                var size = float.Lerp(small, 1, eased);
                partner.Node.LocalScale = new(size, size, 1);
                partner.Node.LocalPosition = new(Vector2.Lerp(seat.Place, new(-Apart, CardY), eased), 0);
            }
        );
    }

    /// <summary>The card that has waited for another one adds nothing.</summary>
    private IEnumerator Darken() =>
        Motions.OverFrames(
            speed.g_iCBonusGameMachine_Type07_GeneralDelay,
            share => rateCard.Color = Color.Lerp(Color.White, Shaded, share)
        );

    private void Celebrate()
    {
        // The frame must be visible before Glitter starts, as its loop ends at an alpha of 0.
        rateFrame.Alpha = 1;
        rateFrame.Run(Glitter());
        petals.Emit(60);
        title.Open("佳偶天成");
        sounds.PlaySound("jackpot");
    }

    private IEnumerator Glitter()
    {
        // Ends when Clear sets the frame's alpha to 0, so nobody has to stop it. Each picture
        // stays for four frames: 0 to 3 show bonus_0, 4 to 7 bonus_1, 8 to 11 bonus_2, and 12
        // begins again.
        for (var frame = 0; rateFrame.Alpha > 0; frame++)
        {
            rateFrame.SpriteName = $"bonus_{frame / 4 % 3}";
            yield return null;
        }
    }

    private IEnumerator ShowGameOver()
    {
        // Has to come first, since Clear makes the waiting card active again and the next line
        // hides it for the closing picture.
        Clear();
        (count.Text, rateCard.Node.Active) = ("", false);
        (cushions.Active, plate.Node.Active, gameOver.Active) = (false, false, true);
        sounds.PlaySound("BONUS_END");
        petals.Emit(60);
        yield return Motions.OverFrames(
            speed.g_iCBonusGameMachine_Type08_GeneralDelay,
            share => gameOver.LocalScale = new(share, share, 1)
        );
        // The growing has already used up part of Delay03, so it is taken off: with 30 frames of
        // growth and a Delay03 of 90, 160 more follow, 190 in all.
        yield return Wait.Frames(
            speed.g_iCBonusGameMachine_Type08_Delay03 - speed.g_iCBonusGameMachine_Type08_GeneralDelay + ReadFrames
        );
    }

    /// <summary>
    /// Undoes what a couple leaves behind: the back is laid again, white lifts the darkening, and
    /// an alpha of 0 hides the frame and ends Glitter. The sum and the count are left alone,
    /// because they run on from couple to couple.
    /// </summary>
    private void Clear()
    {
        rateCard.Node.Active = true;
        rateCard.Lay(Card.Back);
        rateCard.Color = Color.White;
        (rateFrame.Alpha, partner.Node.Active, sign.Active) = (0, false, false);
    }

    private TurningCard AddCard(float x) => TurningCard.Create(table, kit.Art, x, CardY, CardWidth, CardHeight);
}
