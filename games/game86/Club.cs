/*
 * Builds what stands around the machine and plays the signs of the free spins. The constructor
 * adds both worlds, the ape, the lever and the signs up front, with flash, signs and counter
 * hidden; later calls only show them. The two big signs hide themselves when their clip ends,
 * while the counter of spins left stays until StopFreeSpinText. ChangeScenery is a coroutine, so
 * it does nothing unless the caller runs it.
 */
using System.Collections;
using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The jungle and the dance floor behind the machine, the ape, and the signs of the free spins.</summary>
public sealed class Club
{
    public const string DanceFloor = "free";

    /// <summary>
    /// Pops up to full size by 0.35, creeps on to 1.08 while it is read, and shrinks to nothing by
    /// 2.7. The end of this clip is what makes AddSign's handler hide the sign.
    /// </summary>
    private static readonly Clip Slam = new Clip().Scale(
        (0, 0),
        (0.35f, 1, Ease.OutBack),
        (2.4f, 1.08f),
        (2.7f, 0, Ease.InBack)
    );

    private readonly SlotScene kit;
    private readonly Sprite flash;
    private readonly ClipPlayer record;
    private readonly AbstractSpriteNumber spinsLeft;
    private readonly ClipPlayer freeGameText;
    private readonly ClipPlayer gameOver;
    private readonly AbstractSpriteNumber total;

    public Club(SlotScene kit)
    {
        this.kit = kit;
        AddWorlds();
        flash = kit.Scenery.AddCover("Flash", "#ffffff");
        flash.Node.AddRays(0, 0, 1600, "#ffffff");
        flash.Node.AddLight("glow", 0, 0, 2000, "#ffffff");
        (flash.Node.SiblingIndex, flash.Node.Active) = (1, false);
        kit.AddPedestal();
        Ape = KKAniController.Create(kit);
        Banana = new(kit);
        var sleeve = kit.Notices.AddNode("FreeSpins", -470, 180);
        sleeve.AddSprite("record", atlas: kit.Bundle).Node.Turning(1.4f);
        spinsLeft = kit.AddNumber(sleeve, 0, 8, 96);
        kit.AddWord(sleeve, "剩餘次數", 0, -68, 44, 190);
        (record, sleeve.Active) = (sleeve.Add<ClipPlayer>(), false);
        (freeGameText, gameOver) = (AddSign("免費遊戲", "香蕉派對 5 次"), AddSign("派對結束", "共贏得"));
        total = kit.AddNumber(gameOver.Node, 0, -180, 76);
    }

    public KKAniController Ape { get; }

    public PullBanana Banana { get; }

    public void PlayFreeGameText() => Show(freeGameText, Slam);

    /// <param name="won">In all free spins.</param>
    public void PlayGameOverAni(long won)
    {
        total.SetNumber($"{won:N0}");
        Show(gameOver, Slam);
    }

    public void PlayFreeSpinText(int left)
    {
        spinsLeft.SetNumber(left);
        // This clip ends at full size and its player has no Finished handler, so the counter stays
        // in view after the pop.
        Show(record, new Clip().Scale((0, 0), (0.3f, 1.35f, Ease.OutBack), (0.8f, 1.35f), (1.1f, 1)));
    }

    public void StopFreeSpinText() => record.Node.Active = false;

    /// <summary>The other scenery comes up in a light that grows until it blinds, and is gone at once.</summary>
    public IEnumerator ChangeScenery(string world)
    {
        // The scenery is swapped at once, before the first frame of the flash. Any name but
        // DanceFloor gets the pink light.
        kit.Worlds.Show(world);
        (flash.Color, flash.Node.Active) = (Color.FromHex(world == DanceFloor ? "#10a890" : "#e0409c"), true);
        // Easing towards 1 never quite arrives, so 0.99 counts as full. At 60 frames a second each
        // step closes 1/24 of the gap, which takes about 1.8 seconds.
        for (flash.Alpha = 0; flash.Alpha < 0.99f; flash.Alpha = Maths.Lerp(flash.Alpha, 1, 2.5f * Time.Delta))
            yield return null;
        flash.Node.Active = false;
    }

    /// <summary>
    /// The node must be switched on for each showing, since the end of the last one switched it
    /// off.
    /// </summary>
    private static void Show(ClipPlayer sign, Clip clip)
    {
        sign.Node.Active = true;
        sign.Play(clip);
    }

    /// <summary>
    /// Builds a hidden sign and hands back its player. The Finished handler hides the whole node,
    /// glow and rays included, so the sign can be shown again later.
    /// </summary>
    private ClipPlayer AddSign(string title, string text)
    {
        var sign = kit.Notices.AddNode(title, 0, -30);
        sign.AddSprite("glow", 0, 0, 1900, 1300).Color = Color.Black;
        sign.AddRays(0, 0, 1000, "#ff40c0");
        sign.AddSprite("record", 0, 20, 470, 470, kit.Bundle).Node.Turning(1.4f);
        Character.Create(sign, kit.Bundle, "hero", 230, 0, 30);
        kit.AddWord(sign, title, 0, -10, 130, 640);
        kit.AddWord(sign, text, 0, -112, 66, 480);
        sign.Active = false;
        return sign.Add<ClipPlayer>(player => player.Finished.Add(() => sign.Active = false));
    }

    /// <summary>
    /// Only the dance floor is added here; Home comes with the kit and is just furnished.
    /// </summary>
    private void AddWorlds()
    {
        var floor = kit.AddWorld(DanceFloor);
        kit.Home.AddMotes("#b6ff3a");
        floor.AddMotes("#40f0ff", "sparkle", rise: 70);
        floor.AddDrift("notes", "banana");
        foreach (var (x, color) in ((int, string)[])[(-520, "#ff30c080"), (560, "#30e0ff80")])
            floor.AddRays(color, x, 220, 620);
        // Both worlds get the same four plants: those at -760 and 780 are 330 in size, the inner
        // two at -630 and 640 only 240.
        foreach (var world in (World[])[kit.Home, floor])
        foreach (var x in (int[])[-760, -630, 640, 780])
            world.Stand("leaf", x, Math.Abs(x) > 700 ? 330 : 240, sway: 5, sunk: 30);
        kit.Home.AddRays("#ff9af070", -560, 205, 460);
        kit.Home.Hang("ball", -574, 150).Node.AddGlints(0, -90, 100, 100, rate: 8);
        kit.Home.Ground.AddSprite("speaker", -485, 90, atlas: kit.Bundle).Node.Beating(1.04f);
        Character.Create(kit.Home.Ground, kit.Bundle, "monkey", 224, -485, 202).Add(Acts.Walk(Acts.IdleName, 1.1f));
        // The ape at the desk belongs to Home and is a different character from Ape, which jumps
        // in on its own.
        AddDesk();
    }

    /// <summary>The ape plays the music, until he leaves his desk for the free spins.</summary>
    private void AddDesk()
    {
        kit.Home.Hang("bunch", 605, 120);
        kit.AddCharacter("hero", 508, 340, kit.Home, y: 76).Add(Acts.Walk(Acts.IdleName, 0.95f));
        kit.Home.Ground.AddSprite("desk", 520, 66, atlas: kit.Bundle);
    }
}
