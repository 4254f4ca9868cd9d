/*
 * Plays the cooking of one dish as a chain of routines. StartCooking runs Cook in a kitchen node,
 * draws a curtain over it, then runs Serve on a table node and finishes after the player has
 * collected. FadePrize and FadeOut come after that, as they need the prize and the table which
 * that run leaves in the fields. Cook pauses the audio and Serve resumes it, with OnDisabled as
 * the fallback for a page that goes off in between.
 */
using System.Collections;
using System.Numerics;
using Engine;

namespace Lobby.MothersDay;

/// <summary>The kitchen, in which a dish is cooked, and the table at which it is served.</summary>
public sealed class CookingPage : Component
{
    private const string Art = MothersDayPage.Art;
    private const float CounterTop = -116;
    private const float flyDuration = 0.6f;
    private const float transitionSeconds = 0.7f;
    private const float fadeInDuration = 0.5f;
    private const float stayDuration = 0.8f;

    private static readonly string[] contentCatalogue =
    [
        "好香啊，謝謝你！",
        "比我做的還好吃！",
        "媽媽好幸福！",
        "我們家出大廚了！",
    ];

    private readonly EventSounds sounds = new(Art);
    private Node? kitchen;
    private Node? table;
    private Sprite? prize;

    /// <summary>Until the dish has been served and its prize has popped out.</summary>
    public IEnumerator StartCooking(Cuisine dish, MainPageData data)
    {
        kitchen = Node.AddNode("Kitchen");
        yield return Cook(kitchen, dish, data);
        sounds.playSound("transition");
        // A child of the kitchen, so it goes when FadeOut destroys that. The square makes it start
        // slowly: scale 3.5 at half time, 14 at the end.
        var curtain = kitchen.AddSprite("curtain", atlas: Art).Node;
        yield return Motions.Over(transitionSeconds, t => curtain.LocalScale = new Vector3(t * t * 14));
        // Made when the curtain has grown to full size, so the table fades in over the curtain and
        // not over the pot.
        table = Node.AddNode("Table");
        yield return Serve(table, dish);
    }

    /// <summary>The coins have arrived.</summary>
    public void FadePrize() => Run(Motions.Over(fadeInDuration, t => prize!.Alpha = 1 - t));

    public IEnumerator FadeOut()
    {
        // Removed first, or it would show through the fading table.
        kitchen?.Destroy();
        var panel = table!.Need<Panel>();
        yield return Motions.Over(fadeInDuration, t => panel.Alpha = 1 - t);
        table.Destroy();
    }

    protected override void OnDisabled() => AudioPlayer._instance?.UnPauseAllAudio();

    private static Particles AddRising(Node parent, string sprite, float x, float y, int width) =>
        parent
            .AddNode(sprite, x, y)
            .Add<Particles>(bits =>
            {
                (bits.Atlas, bits.SpriteNames, bits.Spread) = (Atlas.Find(Art), [sprite], new(width, 10));
                (bits.Rate, bits.Life, bits.Speed, bits.Direction) = (9, (1.2f, 2), (90, 170), (70, 110));
                (bits.Size, bits.AlphaOverLife) = ((0.5f, 1.1f), new Curve(new(0, 0), new(0.2f, 0.9f), new(1, 0)));
            });

    /// <summary>
    /// Motions started with Run go on beside the next step, while a yielded one holds it up. The
    /// lid's turn and its flight share a duration, so that they end together when the pot is opened
    /// and closed.
    /// </summary>
    private IEnumerator Cook(Node scene, Cuisine dish, MainPageData data)
    {
        AudioPlayer._instance?.PauseAllAudio();
        scene.AddTitle(dish.Recipe.Name, 0, 238, 480);
        // behind the pot, into which they will drop
        var foods = scene.AddNode("Counter").AddIngredients(dish, data, CounterTop, 100);
        var pot = scene.AddNode("Pot", 0, -60).SpringingUp();
        // to the left and the right of the pot
        foreach (var food in foods)
            food.LocalPosition += new Vector3(food.LocalPosition.X < 0 ? -200 : 200, 0, 0);
        var body = pot.AddSprite("pot", atlas: Art).Node;
        var lid = pot.AddSprite("pot_lid", 0, 116, atlas: Art).Node;
        yield return Wait.Seconds(0.6f);
        sounds.playSound("open_lid");
        Run(Motions.Over(0.4f, t => lid.LocalAngle = -35 * t));
        yield return lid.FlyTo(new(250, 220), 0.4f);
        sounds.playSound("fly_in");
        Array.ForEach(foods, food => Run(PutIn(food)));
        // PutIn takes 0.6 + 0.15 = 0.75 seconds, so after 0.8 the foods are hidden and the lid can
        // come down.
        yield return Wait.Seconds(flyDuration + 0.2f);
        Run(Motions.Over(0.3f, t => lid.LocalAngle = -35 * (1 - t)));
        yield return lid.FlyTo(new(0, 116), 0.3f);
        sounds.playSound("close_lid");
        sounds.playSound("cook");
        var heat = pot.AddNode("Heat").SpringingUp();
        // Five flames from -116 to 116; the second swaying value grows from 0.15 in the middle to
        // 0.23 at the edges, so they don't all move alike.
        for (var i = -2; i <= 2; i++)
            heat.AddSprite("flame", i * 58, -92, atlas: Art).Node.Beating(1.3f).Swaying(8, 0.15f + Math.Abs(i) * 0.04f);
        AddRising(heat, "steam", 0, 110, 260);
        Run(body.Rattle(1.5f, 1.6f));
        yield return lid.Rattle(5, 1.6f);
        heat.Active = false;
        sounds.playSound("complete");
        // Not waited for, so the dish pops up while the lid leaves.
        Run(lid.FlyTo(new(420, 640), 0.5f));
        scene.AddNode("Dish", 0, 100).SpringingUp().AddReward($"dish_{dish.Recipe.index}", 0, 0, 230, Art);
        _ = new Amount(scene.AddNode("Reward", 0, -250).SpringingUp(0.2f), 0, 0, 48, 500) { Value = dish.reward };
        yield return Wait.Seconds(1.3f);
    }

    /// <summary>
    /// The arc ends above the pot at 70 and the drop at -60 behind it, where the food can be
    /// switched off unseen.
    /// </summary>
    private static IEnumerator PutIn(Node food)
    {
        yield return food.FlyTo(new(0, 70), flyDuration, arc: 170);
        yield return food.FlyTo(new(0, -60), 0.15f);
        food.Active = false;
    }

    private IEnumerator Serve(Node scene, Cuisine dish)
    {
        // Gives the table a Panel of its own, by whose alpha it fades in here and out in FadeOut.
        var panel = scene.Add<Panel>(own => own.Depth = ActivityGameRoot.Depth + 1);
        scene.AddScenery("dining", EventEndPanel.Art);
        scene.AddFigure("mother", 0, 80, Art);
        scene.AddSprite("table", 0, -290, 1720, 400, EventEndPanel.Art);
        scene.AddSprite("candle", -380, -96, atlas: Art).Node.AddLight("glow", 0, 60, 240).Breathing(0.6f, 0.3f);
        scene.AddSprite("bouquet", 380, -130, atlas: Art);
        scene.AddSprite("plate", 0, -190, atlas: EventEndPanel.Art);
        scene.AddSprite($"dish_{dish.Recipe.index}", 0, -138, 150, 150, Art);
        yield return Motions.Over(fadeInDuration, t => panel.Alpha = t);
        AudioPlayer._instance?.UnPauseAllAudio();
        // past her face
        AddRising(scene, "heart", -230, 20, 150);
        AddRising(scene, "heart", 230, 20, 150);
        var words = contentCatalogue[Maths.Dice.Next(contentCatalogue.Length)];
        scene
            .AddSprite("panel_title", 350, 170, 420, 84)
            .Node.SpringingUp()
            .AddLabel(words, 0, 6, 30, TextStyle.Gold, 300);
        var collectBtn = scene.AddTextButton("green", "領取獎金", 0, -280, null, 260);
        // The click does no more than switch the button off, which is what the wait below looks
        // for.
        collectBtn.Click.Add(() => collectBtn.Interactable = false);
        yield return Wait.While(() => collectBtn.Interactable);
        // Kept in a field, so that FadePrize can still reach it after this routine has ended;
        // until this line it is null.
        prize = scene.AddSprite("panel_gold", 0, -40, 520, 130);
        new Amount(prize.Node.SpringingUp(), 0, 0, 54, 460).Show($"+{dish.reward:N0}");
        yield return Wait.Seconds(0.35f + stayDuration);
    }
}
