/*
 * Builds a scene in which one Z_ACT runs a menu of coins and a flying coin, while a number and a
 * ring follow the menu's answer. Build sets up the ring and the number, then the acts, and then
 * the objects that refer to those acts by number. Two timers keep it going: one sends the flyer to
 * new places, the other polls the answer in FollowAnswer.
 */
using System.Numerics;
using Engine;
using Public;

namespace Desktop;

/// <summary>
/// The older sprite classes at work: a menu of spinning coins whose answer is counted to, a coin that flies about, and a
/// ring that turns to the answer.
/// </summary>
internal sealed class OlderSpritesPage : LookPages
{
    /// <summary>
    /// Menu and Flyer are numbers of objects within the Z_ACT and have to differ; Options is a
    /// count, for options 0 to 3.
    /// </summary>
    private const int Menu = 1;
    private const int Flyer = 2;
    private const int Options = 4;

    /// <summary>The numbers of the acts.</summary>
    private const int Rest = 1;
    private const int Spin = 2;

    public override void RegisterScenes() => Scenes.Register("older", Build);

    private static void Build(Node scene)
    {
        // Comes first because the ring, the coins and the digits all look up the atlas "ui".
        Assets.Load("ui");
        Sky.Build(scene);
        var ring = scene
            .AddNode("Ring", 0, 120)
            .Add<Z_ROUND_MENU>(menu =>
            {
                (menu.ATLAS_p, menu.Size) = (Atlas.Find("ui"), new(760, 220));
                menu.Menu = ["prize_coins", "prize_bag", "prize_chest", "prize_gift", "prize_gem", "prize_trophy"];
                (menu.FAR_SC, menu.NEAR_SC) = (0.3f, 0.9f);
            });
        ring.SET_ADD_RA(0.5f);

        var place = scene.AddNode("Number", 430, -220);
        place.Add<Sprite>(room => room.SetSize(10, 90));
        var number = place.Add<Z_NUMBER_OBJ>(it => (it.ATLAS_p, it.SPACING) = (Figures(), -10));

        var acts = scene.AddNode("Acts").Add<Z_ACT>();
        acts.INIT(mostObjects: 8, mostSprites: 32);
        AddAct(acts, Rest, 1);
        AddAct(acts, Spin, 12);
        acts.CREATE_MENU(Menu);
        acts.GET_OBJ_STRUCT(Menu)!.KeepsSelection = true;
        for (var option = 0; option < Options; option++)
        {
            acts.CREATE_OPTIONS(Menu, option);
            // The options stand 170 apart, at x = -480, -310, -140 and 30.
            acts.SET_OBJ_XY(Menu, option, new(option * 170 - 480, -220));
            acts.SET_OBJ_SC(Menu, option, new(1.6f, 1.6f));
            // Only the first state shows the coin at rest; the second spins it shifted by 12, the
            // third spins it in place.
            var states = acts.GET_OBJ_STRUCT(Menu, option)!.STATE_p;
            (states[0], states[1], states[2]) = (new(default, Rest), new(new(0, 12), Spin), new(default, Spin));
        }
        acts.CREATE_OBJ(Flyer);
        // The flyer is made without options, so -1 goes where the menu's calls name one.
        acts.SET_OBJ_SD(Flyer, -1, Spin);
        acts.Later(0.1f, () => acts.SET_OBJ_XY2(Flyer, -1, RandomPlace(), 1), every: 1);

        var answer = -1;
        acts.Later(0.1f, FollowAnswer, every: 0.1f);

        void FollowAnswer()
        {
            // Acts on a change only; otherwise the counting and the turning would be started anew
            // every tenth of a second. Option 2 counts to 3333.
            if (acts.GET_MENU_ANS(Menu) == answer)
                return;
            answer = acts.GET_MENU_ANS(Menu);
            number.SET_NUMBER2((answer + 1) * 1111, 0.6f);
            ring.ROT_TO_OPTIONS(answer, seconds: 1, mode: 0);
        }
    }

    private static Vector2 RandomPlace() => new(Maths.RandomFloat(-580, 580), Maths.RandomFloat(-80, 300));

    /// <summary>So many pictures of a coin's turn.</summary>
    private static void AddAct(Z_ACT acts, int act, int pictures)
    {
        // Twelve pictures run from coin_00 to coin_11 and, at two frames each, take 24 frames a
        // turn; a single one gives a still coin.
        for (var picture = 0; picture < pictures; picture++)
        {
            acts.CREATE_ACT_DRAW(act, -1);
            acts.CREATE_ACT_DRAW(act, -1, Atlas.Find("ui"), $"coin_{picture:00}", default, frames: 2);
        }
        acts.CREATE_ACT(act).Loops = true;
    }

    /// <summary>The digits of "ui" under the names that the older classes know.</summary>
    private static Atlas Figures() =>
        new(
            Enumerable
                .Range(0, 10)
                .Select(digit => Atlas.Find("ui")!.Get($"digit_{digit}")! with { Name = $"num_{digit}" })
        );
}
