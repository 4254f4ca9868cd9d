/*
 * Plays the ring bonus from a list of stops that is already decided. StartMarry opens the page,
 * goes through the stops until the last exit and closes with the total. For each stop PlayStop
 * runs the light and the inner reels together, then pays the icon and after it the line. Both pays
 * end in ShowWin, the one place that adds to the panel's score. The line bet is kept in a field
 * for the whole visit, and the count of games left decides when it ends.
 */
using System.Collections;
using Engine;
using Games.Kit;
using Jux;
using Public;

namespace Game32;

/// <summary>
/// The ring road: a light stops on an icon, which pays and may make a line with the inner reels. An exit ends one of the
/// games; the others go on from there.
/// </summary>
public sealed class Game32Page3
{
    public const string World = "ring";
    private const string Title = "地獄環道";

    /// <summary>A win of so many line bets makes the fire a blaze.</summary>
    private const float HotPay = 60;

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G32 speed;
    private readonly Character[] riders;
    private readonly Node page;
    private readonly LightRing ring;
    private readonly Speedway race;
    private readonly InnerReels reels;
    private readonly PayTable pays;
    private readonly ScoreShow scoreShow;
    private readonly Label MarryTimesLbl;
    private readonly Sprite BackBG3;
    private readonly Node tAniSprite;
    private readonly Banner marryEffect;
    private readonly Plate total;
    private int lineBet;

    public Game32Page3(SlotScene kit, SoundHolder sounds, GameSpeed_G32 speed, Character[] riders)
    {
        (this.kit, this.sounds, this.speed, this.riders) = (kit, sounds, speed, riders);
        page = SlotScene.AddLayer(kit.Root, "Marry", 3);
        page.Add<Lobby.TakenCorner>();
        var inside = page.AddNode("Inside", 0, 18);
        ring = LightRing.Create(kit, inside, sounds);
        race = Speedway.Create(kit, inside);
        reels = new(kit, inside, speed);
        pays = new(kit, inside);
        inside.AddSprite("panel_inset", 0, 164, 190, 38).InLivery("field");
        MarryTimesLbl = inside.AddLabel("", 0, 164, 27, TextStyle.Gold);
        tAniSprite = inside.AddNode("Hit");
        tAniSprite.AddLight("flare", 0, 0, 150, "#d8ff8038");
        tAniSprite.AddRays(0, 0, 220, "#b6ff4a50");
        // over the inner reels
        BackBG3 = SlotScene.AddLayer(page, "End", SlotPanelScene.Depth + 1).AddCover("Over", "#000000");
        // on the road's front edge, which the riders leave free
        var edge = SlotScene.AddLayer(page, "Score", SlotPanelScene.Depth + 1).AddNode("Edge", 0, -149);
        edge.LocalScale = new(0.68f, 0.68f, 1);
        scoreShow = ScoreShow.Create(kit, edge, 0, speed);
        marryEffect = new(kit, Title);
        // Lies among the notices and not on the page, so hiding the page doesn't hide it; Close
        // does that itself.
        total = new(kit, kit.Notices, -90) { IsShown = false };
        page.Active = false;
    }

    /// <summary>Games that are left: each exit ends one.</summary>
    private int MarryTimes
    {
        get;
        set
        {
            // The label changes with the value, so the count on screen can't fall behind.
            field = value;
            MarryTimesLbl.Text = $"剩餘 {value} 場";
        }
    }

    /// <summary>Adds to the panel's score what the stops win.</summary>
    public IEnumerator StartMarry(MarryByteData[] stops, int lineBet)
    {
        // The exits in the list give the number of games: icon, exit, icon, exit makes two.
        // Without an exit nothing is shown or paid.
        MarryTimes = stops.Count(stop => stop.marryData == MarryByteData.Exit);
        if (MarryTimes == 0)
            yield break;
        this.lineBet = lineBet;
        // The score may already hold line wins, so the ring's total is the difference: 200 before
        // and 950 after make 750.
        var before = kit.Panel.ScoreValue;
        yield return Open();
        foreach (var stop in stops)
        {
            yield return PlayStop(stop);
            // Leaves before the flashes that lead to another run; stops after the last exit
            // wouldn't be played.
            if (MarryTimes == 0)
                break;
            yield return ShineOn();
        }
        yield return Close(kit.Panel.ScoreValue - before);
    }

    private IEnumerator Open()
    {
        yield return Wait.Seconds(0.08f);
        sounds.PlaySound("bonus_intro");
        yield return marryEffect.Open(Title);
        yield return Wait.Seconds(1);
        marryEffect.Close();
        sounds.StartMusic(World, fade: true);
        Show(true);
        pays.SetLineBet(lineBet);
        // The exit is passed between wins too, in place of an icon that pays.
        pays.Highlight(MarryByteData.Exit);
        reels.ShowRandom();
        race.Heat = 0;
        yield return Wait.Seconds(1);
    }

    private void Show(bool isOpen)
    {
        // Page, board and riders switch together, and the same call undoes it. The shade and the
        // hit mark are reset either way.
        kit.Worlds.Show(isOpen ? World : "");
        kit.ShowBoard(!isOpen);
        (page.Active, BackBG3.Alpha, tAniSprite.Active) = (isOpen, 0, false);
        foreach (var rider in riders)
            rider.Node.Active = !isOpen;
    }

    private IEnumerator PlayStop(MarryByteData stop)
    {
        sounds.PlaySound("rev");
        race.Race();
        // Starts the inner reels without waiting, so that they spin while the light runs.
        var spun = ring.Run(reels.Spin(stop.soltData));
        yield return ring.RunTo(stop.marryData, speed.g_fPage3_AccTime);
        race.Cruise();
        yield return Wait.Seconds(speed.g_fPage3_TimeToGetScore);
        // The light may arrive first. The reels must have ended too before anything is paid.
        yield return spun;
        if (stop.marryData == MarryByteData.Exit)
        {
            // The count falls before the line is checked, but the loop reads it only after this
            // stop, so a line on the last exit still pays.
            MarryTimes--;
            sounds.PlaySound("exit");
        }
        else
            yield return PayHit(stop.marryData);
        // Checked for exits as well as icons. Neither a missing line nor one without an end pays.
        if (Marry.CheckLinewin(stop) is { End: not LineEnd.None } line)
            yield return PayLine(stop, line);
    }

    private IEnumerator PayHit(int icon)
    {
        sounds.PlaySound("exhaust");
        yield return ring.Blink();
        (tAniSprite.Active, tAniSprite.LocalPosition) = (true, new(ring.Place, 0));
        pays.Highlight(icon);
        yield return ShowWin(Marry.Pay(icon), speed.g_fPage3_ShowScoreDelayTime);
        tAniSprite.Active = false;
        pays.Highlight(MarryByteData.Exit);
        yield return Wait.Seconds(speed.g_fPage3_AfterScoreDelayTime);
    }

    private IEnumerator PayLine(MarryByteData stop, (LineEnd End, int Length, int Icon) line)
    {
        // If the line is of the icon under the light, that icon slides in and later out again;
        // otherwise the reels stay as they are.
        var hasJoined = line.Icon == stop.marryData;
        if (hasJoined)
        {
            sounds.PlaySound("slide");
            yield return reels.SlideIn(line.Icon, line.End);
        }
        sounds.PlaySound("win_large");
        reels.Celebrate(stop.soltData, line.Icon);
        pays.Highlight(line.Icon);
        yield return ShowWin(Marry.Pay(line.Icon, line.Length), 2);
        pays.Highlight(MarryByteData.Exit);
        reels.Rest();
        if (!hasJoined)
            yield break;
        sounds.PlaySound("slide");
        yield return reels.SlideOut(line.End);
        yield return Wait.Seconds(0.5f);
    }

    private IEnumerator ShowWin(int pay, float seconds)
    {
        // Widened before multiplying: 3000 times 1,000,000 would overflow an int.
        var win = (long)pay * lineBet;
        scoreShow.ShowNum(win);
        yield return Wait.Seconds(seconds);
        // The panel gets the win only after the delay, and the wait below keeps the next step from
        // starting while the score is still shown.
        kit.Panel.ScoreValue += win;
        // Takes a share of what is missing to 1, so the heat can't pass 1. From 0, a pay of 15
        // adds 15/60 = 0.25; a pay of 60 then adds 0.75 * 0.6 = 0.45, making 0.7.
        race.Heat += (1 - race.Heat) * Math.Min(0.6f, pay / HotPay);
        yield return Wait.While(() => !scoreShow.CheckAllEnd);
    }

    private IEnumerator ShineOn()
    {
        for (var flash = 0; flash < speed.g_iPage3_ShineCount; flash++)
            yield return ring.Shine();
        yield return Wait.Seconds(speed.g_fPage3_StartDelayTime);
    }

    /// <summary>Tells what the ring has won in all.</summary>
    private IEnumerator Close(long win)
    {
        BackBG3.Alpha = 0.6f;
        sounds.PlaySound("bonus_end");
        // Not waited for, unlike at the opening, so the plate with the total follows at once.
        marryEffect.Open(Title);
        yield return total.Drop(win);
        kit.Won.Call(win);
        yield return Wait.Seconds(2);
        marryEffect.Close();
        total.IsShown = false;
        Show(false);
    }
}
