using Engine;
using Games.Kit;

namespace Game86;

/// <summary>The jungle and the dance floor behind the machine, the banana at its side, and the signs of the free spins.</summary>
public sealed class Club
{
    public const string DanceFloor = "free";

    private static readonly Clip Slam = new Clip().Scale(
        (0, 0),
        (0.35f, 1, Ease.OutBack),
        (2.4f, 1.08f),
        (2.7f, 0, Ease.InBack)
    );
    private static readonly Clip Drop = new Clip().Y((0, -50), (0.15f, -20), (0.7f, -760, Ease.InQuad));
    private static readonly Clip Rise = new Clip().Y((0, -760), (0.5f, -50, Ease.OutBack));

    private readonly SlotScene kit;
    private readonly ClipPlayer pullBanana;
    private readonly ClipPlayer record;
    private readonly AbstractSpriteNumber spinsLeft;
    private readonly ClipPlayer freeGameText;
    private readonly ClipPlayer gameOver;

    public Club(SlotScene kit)
    {
        this.kit = kit;
        AddWorlds();
        kit.AddPedestal();
        Ape = KKAniController.Create(kit);
        Lever = Lever.Create(kit, kit.Shape.Size.X / 2 + 96, -50);
        pullBanana = Lever.Node.Add<ClipPlayer>();
        var sleeve = kit.Notices.AddNode("FreeSpins", -470, 180);
        sleeve.AddSprite("record", atlas: kit.Bundle).Node.Turning(1.4f);
        spinsLeft = kit.AddNumber(sleeve, 0, 8, 96);
        kit.AddWord(sleeve, "剩餘次數", 0, -68, 44, 190);
        (record, sleeve.Active) = (sleeve.Add<ClipPlayer>(), false);
        (freeGameText, gameOver) = (AddSign("免費遊戲", "香蕉派對 5 次"), AddSign("派對結束", "下次再來"));
    }

    public KKAniController Ape { get; }

    public Lever Lever { get; }

    public void PlayFreeGameText() => Show(freeGameText, Slam);

    public void PlayGameOverAni() => Show(gameOver, Slam);

    public void PlayFreeSpinText(int left)
    {
        spinsLeft.SetNumber(left);
        Show(record, new Clip().Scale((0, 0), (0.3f, 1.35f, Ease.OutBack), (0.8f, 1.35f), (1.1f, 1)));
    }

    public void StopFreeSpinText() => record.Node.Active = false;

    /// <summary>Nobody pulls it in the free spins.</summary>
    public void ShowPullBanana(bool isShown) => pullBanana.Play(isShown ? Rise : Drop);

    private static void Show(ClipPlayer sign, Clip clip)
    {
        sign.Node.Active = true;
        sign.Play(clip);
    }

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

    private void AddWorlds()
    {
        var floor = kit.AddWorld(DanceFloor);
        kit.Home.AddMotes("#b6ff3a");
        floor.AddMotes("#40f0ff", "sparkle", rise: 70);
        floor.AddDrift("notes", "banana");
        foreach (var (x, color) in ((int, string)[])[(-520, "#ff30c080"), (560, "#30e0ff80")])
            floor.AddRays(color, x, 220, 620);
        foreach (var world in (World[])[kit.Home, floor])
        foreach (var x in (int[])[-760, -630, 640, 780])
            world.Stand("leaf", x, Math.Abs(x) > 700 ? 330 : 240, sway: 5, sunk: 30);
        kit.Home.AddRays("#ff9af070", -505, 175, 460);
        kit.Home.Hang("ball", -505, 190).Node.AddGlints(0, -120, 130, 130, rate: 8);
        kit.Home.Hang("bunch", 540, 190);
        kit.Home.Ground.AddSprite("speaker", -495, 116, atlas: kit.Bundle).Node.Beating(1.04f);
        Character.Create(kit.Home.Ground, kit.Bundle, "monkey", 140, -495, 228).Add(Acts.Walk(Acts.IdleName, 1.1f));
    }
}
