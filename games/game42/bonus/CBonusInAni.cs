using System.Collections;
using Engine;
using Games.Kit;
using static Game42.CandyIndex;

namespace Game42;

/// <summary>The way into the cauldron and back: it boils over until its foam floods the window.</summary>
public sealed class CBonusInAni
{
    public const string World = "bonus";

    private const string Name = "泡泡大鍋";
    private const string GameOver = "遊戲結束";
    private const float ShadeSeconds = 1f / 3;
    private const float LightSeconds = 1.4f;
    private const float NameSeconds = 1.5f;
    private const float GameOverSeconds = 1.4f;

    private static readonly Color Dusk = Color.FromHex("#717171");

    private readonly SlotScene kit;
    private readonly SoundHolder sounds;
    private readonly CandyPanel panel;
    private readonly CPoilerAni pot;
    private readonly Title title;
    private readonly System.Numerics.Vector3 home;

    public CBonusInAni(SlotScene kit, SoundHolder sounds, CandyPanel panel, CPoilerAni pot)
    {
        (this.kit, this.sounds, this.panel, this.pot, home) = (kit, sounds, panel, pot, kit.Board.LocalPosition);
        title = new(kit, Name, GameOver) { Place = new(0, 40), Light = Color.FromHex("#3a0860e0") };
        kit.Worlds.Curtain = Flood.Create(kit);
    }

    /// <param name="board">On which the bonus sweets lie.</param>
    public IEnumerator Enter(int[] board)
    {
        SoundHolder.StopMusic(fade: true);
        sounds.PlaySound("bonus_start");
        panel.darkenColor(Array.ConvertAll(board, sweet => sweet == BONUS));
        pot.BoilOver();
        Shade(Color.White, Dusk);
        yield return Wait.Seconds(LightSeconds);
        title.Open(Name);
        sounds.PlaySound("banner");
        sounds.StartMusic("cauldron", fade: true);
        yield return Wait.Seconds(NameSeconds);
        title.Close();
        sounds.PlaySound("flood");
        yield return kit.Worlds.GoTo(
            World,
            () =>
            {
                pot.setDownPot();
                Shade(Dusk, Color.White);
                PlaceBoard(home with { Y = -52 }, 0.88f);
                panel.reset([.. Form.Places.Select(_ => Maths.RandomInt(MELON, WILD))]);
            }
        );
    }

    /// <param name="board">To which the table comes back.</param>
    /// <param name="win">Of all that the cauldron has brought.</param>
    public IEnumerator Leave(int[] board, long win)
    {
        title.Open(GameOver, win);
        sounds.PlaySound("bonus_over");
        yield return Wait.Seconds(GameOverSeconds);
        title.Close();
        sounds.PlaySound("flood");
        yield return kit.Worlds.GoTo(
            "",
            () =>
            {
                PlaceBoard(home, 1);
                panel.reset(board);
            }
        );
    }

    /// <summary>The kitchen grows dark while the cauldron boils over.</summary>
    private void Shade(Color from, Color to) =>
        Tween
            .Value(0, 1, ShadeSeconds, share => kit.Home.Picture.Color = Color.Lerp(from, to, share))
            .Ease(Ease.InOutSine)
            .Bind(kit.Home.Picture);

    /// <summary>In the cauldron it makes room for the bubbles, and the logo is gone.</summary>
    private void PlaceBoard(System.Numerics.Vector3 place, float size)
    {
        (kit.Board.LocalPosition, kit.Board.LocalScale) = (place, new(size, size, 1));
        kit.Title.Node.Active = place == home;
    }
}
