using Engine;
using Games.Kit;

namespace Game54;

/// <summary>A word and a number on a banner that unrolls over the board: free games that are left, rounds of the duel.</summary>
public sealed class RoundBanner
{
    /// <summary>Seconds until it has come in, which is when the duel's next grid may.</summary>
    public const float InSeconds = 0.4f;

    private const float OutSeconds = 0.25f;

    private static readonly Clip In = new Clip()
        .On("Cloth")
        .ScaleX((0, 0), (0.2f, 1.06f, Ease.OutQuad), (0.3f, 1))
        .Alpha((0, 0), (0.08f, 1))
        .On("Words")
        .Scale((0.12f, 0), (0.3f, 1.25f, Ease.OutBack), (InSeconds, 1))
        .Alpha((0, 0), (0.12f, 0), (0.2f, 1));

    private static readonly Clip Out = new Clip()
        .On("Cloth")
        .ScaleX((0, 1), (OutSeconds, 0, Ease.InQuad))
        .Alpha((0, 1), (OutSeconds, 0))
        .On("Words")
        .Alpha((0, 1), (OutSeconds / 2, 0));

    private readonly ClipPlayer player;
    private readonly AbstractSpriteNumber number;

    public RoundBanner(SlotScene kit, string word)
    {
        var node = kit.Notices.AddNode(word, 0, 10);
        player = node.Add<ClipPlayer>();
        node.AddSprite("banner", atlas: kit.Bundle).Node.Name = "Cloth";
        var words = node.AddNode("Words").Add<Sprite>().Node;
        kit.AddWord(words, word, -76, 0, 84, 330);
        number = kit.AddNumber(words, 160, 0, 108);
        node.Active = false;
    }

    public void Show(int count)
    {
        player.Node.Active = true;
        SetNumber(count);
        player.Play(In);
    }

    public void SetNumber(int count) => number.SetNumber(count);

    public void Hide()
    {
        player.Play(Out);
        player.Later(OutSeconds, Reset);
    }

    public void Reset() => player.Node.Active = false;
}
