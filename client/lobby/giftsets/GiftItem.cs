/*
 * Draws one gift and plays its opening. Show puts it at once into either end state, closed and
 * clickable or open with its prize, while OpenWithAnimation leads there through a rattle, a burst
 * and a sweep. Both go through Open, which sets lid, light and content from one share between 0
 * and 1.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.GiftSets;

/// <summary>A present or an egg: it rattles, its top flies off, and something small comes out with the prize.</summary>
public sealed class GiftItem
{
    private readonly GiftSkin skin;
    private readonly Node body;
    private readonly Sprite lid;
    private readonly Sprite light;
    private readonly Node inside;
    private readonly Label prizeLabel;
    private readonly Particles explodeParticle;

    public GiftItem(Node place, int index, GiftSkin skin, Action onClick)
    {
        (this.skin, var art) = (skin, skin.PageArt);
        light = place.AddLight("rays", 0, 10, 300);
        light.Node.Turning(9);
        body = place.AddNode("Body");
        inside = body.AddSprite("inside", 0, 0, 96, 96, art).Node;
        giftButton = body.AddSprite($"gift_{index}", atlas: art).Node.Add<Button>();
        giftButton.DisabledColor = Color.White;
        giftButton.Click.Add(onClick);
        lid = giftButton.Node.AddSprite($"lid_{index}", atlas: art);
        prizeLabel = place.AddLabel("", 0, -44, 34, TextStyle.Amount, 170);
        prizeLabel.Node.SpringingUp();
        explodeParticle = place.AddGlints(0, 20, 30, 30, rate: 0);
        (explodeParticle.Speed, explodeParticle.Limit) = ((80, 260), 30);
    }

    public Button giftButton { get; }

    /// <param name="prize">None for a closed one.</param>
    public void Show(int? prize)
    {
        (giftButton.Interactable, body.LocalAngle) = (prize == null, 0);
        (prizeLabel.Text, prizeLabel.Node.Active) = (skin.Write(prize ?? 0), prize != null);
        Open(prize == null ? 0 : 1);
    }

    public IEnumerator OpenWithAnimation(int prize)
    {
        giftButton.Interactable = false;
        yield return body.Rattle(9, 0.45f);
        // The emitter is built with rate 0 and a limit of 30, so the glints come from this one
        // burst.
        explodeParticle.Emit(30);
        yield return Motions.Over(0.45f, Open, Ease.OutQuad);
        // Settles the parts at share 1, sets the body's angle back to 0 after the rattle and
        // brings in the prize label.
        Show(prize);
    }

    /// <summary>
    /// At share 0.5 the lid is at (25, 65), turned by -25 and at alpha 0.75, the light is at 0.4,
    /// and the content has risen from -20 to 7.
    /// </summary>
    private void Open(float share)
    {
        (lid.Node.LocalPosition, lid.Node.LocalAngle) = (new Vector3(50, 130, 0) * share, -50 * share);
        (lid.Alpha, light.Alpha) = (1 - share * share, share * 0.8f);
        (inside.Active, inside.LocalPosition) = (share > 0, new(0, share * 54 - 20, 0));
    }
}
