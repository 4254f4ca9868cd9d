using System.Collections;
using Engine;
using Games.Kit;
using Jux;

namespace Game56;

/// <summary>The four reels of the cabinet, and the fifth with its single great cell beside them.</summary>
public sealed class CBarMachine
{
    public const int FifthSize = 172;

    /// <summary>When the fifth reel is told to stop: usually, and when it keeps the player waiting.</summary>
    private const int LastStop = 45;

    private const int ExpectedStop = 82;

    /// <summary>Between the stops of the others when the fifth one will keep the player waiting.</summary>
    private const int iBarStopTick = 5;

    private static readonly int[] Paying = [.. Enumerable.Range(0, Den.Bonus)];

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly GameSpeed_G56 speed;
    private readonly Board board;
    private readonly Reel fifth;
    private readonly SymbolAnimation fifthIcon;
    private readonly Sprite frame;
    private readonly Node halo;
    private readonly Firework burst;

    public CBarMachine(SlotScene kit, SoundHolder sounds, GameSpeed_G56 speed)
    {
        (this.kit, this.sounds, this.speed) = (kit, sounds, speed);
        board = new(kit, kit.AddReels<Reel>(reel => reel.Fillers = Paying), new(IconTypes: Den.Bonus, RankOf));
        board.Reels.ColumnLanded.Add(_ => sounds.PlaySound("reel_stop"));
        Place = SlotScene.AddLayer(kit.Board, "Fifth", 2);
        Place.LocalPosition = new(378, 106, 0);
        frame = Place.AddSprite("fifth", atlas: kit.Bundle);
        kit.Worlds.Changed.Add(world => frame.SpriteName = world.Name == Game56Main.FreeWorld ? "fifth_free" : "fifth");
        fifth = AddFifth();
        var front = SlotScene.AddLayer(Place, "Front", 4);
        halo = front.AddNode("Halo");
        halo.AddSprite("fifth_fire", atlas: kit.Bundle).Node.Beating(1.04f);
        halo.AddGlints(0, 0, 220, 220, rate: 16);
        halo.Active = false;
        burst = front.AddNode("Burst").Add<Firework>();
        fifthIcon = SymbolAnimation.Create(front, kit.Art, FifthSize);
    }

    /// <summary>The middle of the fifth reel's cell.</summary>
    public Node Place { get; }

    /// <summary>All cells, the fifth reel's last.</summary>
    public int[] Icons { get; private set; } = [];

    /// <summary>Where a cell of the cabinet lies on the board.</summary>
    public static System.Numerics.Vector3 PlaceOf(SlotScene kit, int cell) => kit.Shape.MiddleOf(Den.Form.Places[cell]);

    public void Show(int[] icons)
    {
        Icons = icons;
        board.Show(icons[..Den.Special]);
        fifth.SetIcons(0, icons[Den.Special]);
    }

    /// <summary>The dragon on the fifth reel.</summary>
    public void ShowAge(int age) => fifth.SetIcons(0, age);

    /// <summary>The dragon on the fifth reel trembles in a ring of fire, and bursts into its next age.</summary>
    public IEnumerator Transform(int age, int frames)
    {
        halo.Active = true;
        yield return Motions.OverFrames(frames, share => Turn(1 - share * share, 7 * MathF.Sin(share * 40)));
        ShowAge(age);
        halo.Active = false;
        burst.Burst(default, Color.FromHex("#ffa030"));
        yield return Motions.Over(0.5f, share => Turn(share, 0), Ease.OutBack);

        void Turn(float size, float degrees) =>
            (fifth.Node.LocalScale, fifth.Node.LocalAngle) = (new(size, size, 1), degrees);
    }

    /// <summary>In free games the fifth reel stays, and no bonus icon runs by.</summary>
    public void Start(bool isFree)
    {
        Clear();
        sounds.PlaySound("reel", loop: true);
        for (var reel = 0; reel < Den.Hoard.Columns; reel++)
        {
            board.Reels[reel].Fillers = isFree ? Paying : [.. Paying, Den.Bonus];
            board.Reels[reel].m_reelSetting.m_fMaximumSpeed = speed.g_iCBarMachine_RunSpeed;
        }
        board.Start();
        fifth.IsLocked = isFree;
        fifth.m_reelSetting.m_fMaximumSpeed = Scaled(speed.g_iCBarMachine_RunSpeed);
        if (!isFree)
            fifth.StartSlots();
    }

    /// <param name="atOnce">The player has pressed the stop button.</param>
    /// <param name="expected">From this reel on, only the fifth can bring the last bonus icon.</param>
    public IEnumerator Stop(int[] icons, bool atOnce = false, int? expected = null)
    {
        Icons = icons;
        board.Set(icons[..Den.Special]);
        fifth.setTargets(0, icons[Den.Special]);
        var step =
            expected != null ? iBarStopTick
            : atOnce ? 0
            : speed.g_iGame56Main_Update_ReadyStop_StopTick;
        kit.Panel.Run(board.Stop([0, step, 2 * step, 3 * step]));
        if (expected is { } reel)
            yield return Expect(reel);
        else if (!fifth.IsLocked)
            yield return Wait.Frames(atOnce ? 0 : LastStop);
        if (!fifth.IsLocked)
            fifth.StopSlots();
        yield return Wait.While(() => !board.IsAtRest || !fifth.IsStop);
        sounds.StopSound("reel");
        sounds.StopSound("anticipation");
        Clear();
    }

    /// <summary>These cells celebrate.</summary>
    public void Celebrate(bool[] cells)
    {
        Clear();
        board.Celebrate(cells[..Den.Special]);
        if (cells[Den.Special])
            CelebrateFifth();
    }

    /// <summary>The fifth reel's icon alone, while the others stay as they are.</summary>
    public void CelebrateFifth()
    {
        fifth.DisableSloat(0);
        fifthIcon.SetIcon(Icons[Den.Special], RankOf(Icons[Den.Special]));
        fifthIcon.Shown = true;
        fifthIcon.Win();
    }

    public void Clear()
    {
        board.Clear();
        fifth.EnableAllSloat();
        fifthIcon.Shown = halo.Active = false;
    }

    private static SymbolRank RankOf(int icon) =>
        icon switch
        {
            <= Den.Egg => SymbolRank.High,
            Den.Wild => SymbolRank.Wild,
            Den.Bonus => SymbolRank.Scatter,
            _ => SymbolRank.Low,
        };

    /// <summary>The cell is twice as high as the others, and runs by as quickly.</summary>
    private float Scaled(float unitsAFrame) => unitsAFrame * FifthSize / kit.Shape.CellHeight;

    private Reel AddFifth()
    {
        var window = Place.AddNode("Window");
        window.Add<Panel>(panel =>
        {
            (panel.Depth, panel.Clipping, panel.Softness) = (2, Clipping.Soft, new(0, 5));
            panel.BaseClip = Rect.Around(default, new(FifthSize + 20, FifthSize + 20));
        });
        return window.Add<Reel>(reel =>
        {
            reel.SlotTemplate = new(() =>
            {
                var cell = new Node("Slot");
                cell.Add<Sprite>(sprite => sprite.Atlas = kit.Art).SetSize(FifthSize, FifthSize);
                return cell;
            });
            reel.Fillers = [.. Enumerable.Range(0, Den.Icons)];
            reel.InitSlots(1, FifthSize + 24, () => { }, () => sounds.PlaySound("reel_fifth"));
        });
    }

    /// <summary>Two bonus icons shine, and the fifth reel races on in a ring of fire.</summary>
    private IEnumerator Expect(int reel)
    {
        var climax = 30 + iBarStopTick * reel;
        yield return Wait.Frames(climax - 5);
        sounds.PlaySound("anticipation", loop: true);
        yield return Wait.Frames(5);
        yield return board.UntilAtRest();
        fifth.m_reelSetting.m_fMaximumSpeed = Scaled(speed.g_iCBarMachine_ExceptRunSpeed);
        board.Celebrate([.. Icons[..Den.Special].Select(icon => icon == Den.Bonus)]);
        halo.Active = true;
        yield return Wait.Frames(ExpectedStop - climax);
    }
}
