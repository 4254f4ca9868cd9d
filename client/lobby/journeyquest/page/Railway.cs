using System.Collections;
using Engine;

namespace Lobby.GameQuest;

/// <summary>Six stations along a viaduct, and the train. The player drags it sideways; the landscape follows more slowly.</summary>
public sealed class Railway : Component
{
    private const int Apart = 520;
    private const int LastStation = 5 * Apart;

    /// <summary>The view's middle keeps this far inside the outer stations.</summary>
    private const int Margin = 240;

    /// <summary>The track reaches beyond the widest window, which may span three displays.</summary>
    private const int Overhang = 2260;
    private const int RailY = -226;

    private Sprite landscape = null!;
    private Node world = null!;
    private Node train = null!;
    private Node? platforms;
    private Sprite m_ttRail = null!;
    private Action<int> goToGame = null!;

    public IReadOnlyList<GameQuestItem> Stations { get; private set; } = [];

    /// <summary>The rail is golden as far as the train has come.</summary>
    private float TrainX
    {
        get => train.LocalPosition.X;
        set
        {
            train.LocalPosition = new(value, RailY, 0);
            LookAt(value);
            m_ttRail.SetSize(Math.Max(1, (int)value + Overhang), m_ttRail.Height);
        }
    }

    public static Railway Build(Node parent, Action<int> goToGame) =>
        parent.AddNode(nameof(Railway)).Add<Railway>(railway => railway.BuildParts(goToGame));

    public void Show(GameQuestDataSet stage)
    {
        platforms?.Active = false;
        platforms?.Destroy();
        platforms = world.AddNode("Stations");
        platforms.SiblingIndex = 0;
        Stations =
        [
            .. stage.gameQuestDatas.Select(
                (game, i) => GameQuestItem.Build(platforms.AddNode("Station", i * Apart, 0), stage, i, goToGame)
            ),
        ];
        TrainX = Math.Min(stage.Station * Apart, LastStation);
    }

    public IEnumerator RideTo(int station) => Move(TrainX, station * Apart, 1.8f, x => TrainX = x);

    /// <summary>The view sweeps back from the last station to the first, where the train pulls in.</summary>
    public IEnumerator RideIn() =>
        Move(
            1,
            0,
            3.5f,
            way =>
            {
                TrainX = -way * 1800;
                LookAt(way * LastStation);
            }
        );

    /// <summary>Hears of a new size after the landscape, which must cover the window first.</summary>
    protected override void OnStart() => Screen.Resized.Add(StayInPlace);

    protected override void OnDestroyed() => Screen.Resized.Remove(StayInPlace);

    private static IEnumerator Move(float from, float to, float seconds, Action<float> set)
    {
        for (var time = 0f; time < seconds; time += Time.Delta)
        {
            set(float.Lerp(from, to, Ease.InOutSine.At(time / seconds)));
            yield return null;
        }
        set(to);
    }

    private void LookAt(float place)
    {
        var x = Math.Clamp(place, Margin, LastStation - Margin);
        // as far as the landscape reaches beyond the window
        var room = (landscape.Width - Screen.CanvasWidth) / 2;
        var shift = Math.Clamp((LastStation / 2f - x) * 0.5f, -room, room);
        (world.LocalPosition, landscape.Node.LocalPosition) = (new(-x, 0, 0), new(shift, 0, 0));
    }

    private void StayInPlace() => LookAt(-world.LocalPosition.X);

    private void BuildParts(Action<int> onChosen)
    {
        const string art = GameQuestScene.Art;
        const int length = LastStation + 2 * Overhang;
        goToGame = onChosen;
        landscape = Node.AddScenery("landscape", art);
        var touch = Touch.On(Node.AddCover("Drag", "#00000001").Node);
        touch.Drag.Add(drag => LookAt(-world.LocalPosition.X - drag.Delta.X));
        touch.Scroll.Add(wheel => LookAt(-world.LocalPosition.X - wheel.Notches * 120));
        world = Node.AddNode("World");
        // the river below the arches, for tall windows
        world.AddSprite("white", LastStation / 2, RailY - 970, length, 1400).Color = Color.FromHex("#072c58");
        for (var i = 0; i < length / 260; i++)
        {
            var x = i * 260 - Overhang;
            world.AddSprite("arch", x, RailY - 140, 262, 270, art);
            // what grows at the piers, and between them a swan that drifts
            var shore = world.AddSprite($"shore_{i % 3}", i % 3 == 1 ? x - 95 : x - 130, RailY - 76, atlas: art).Node;
            if (i % 3 == 1)
                shore.Bobbing(3, 1.3f).LocalScale = new(i % 2 == 0 ? 1 : -1, 1, 1);
        }
        world.AddSprite("rail_gray", LastStation / 2, RailY, length, 16, art);
        m_ttRail = world.AddSprite("rail", -Overhang, RailY, 1, 16, art);
        m_ttRail.Pivot = Pivot.Left;
        train = world.AddNode("Train");
        train.LocalScale = new(0.84f, 0.84f, 1);
        Rabbit.Create(train, -176, 44, 190);
        train.AddSprite("wagon", -170, 50, atlas: art).Node.Bobbing(2, 0.31f);
        train.AddSprite("engine", 0, 82, atlas: art).Node.Bobbing(3, 0.25f);
        train
            .AddNode("Steam", 48, 150)
            .Add<Particles>(steam =>
            {
                (steam.Atlas, steam.SpriteNames, steam.StayBehind) = (Atlas.Find(art), ["steam"], true);
                (steam.Rate, steam.Life, steam.Speed, steam.Direction) = (5, (0.8f, 1.1f), (60, 90), (130, 165));
                steam.SizeOverLife = new Curve(new(0, 0.3f), new(1, 1));
                steam.AlphaOverLife = new Curve(new(0, 0.8f), new(1, 0));
            });
    }
}
