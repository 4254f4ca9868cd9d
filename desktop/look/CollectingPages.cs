/*
 * Adds pages and testers for the scratch, gift, cooking and gate events. States that the account
 * keeps are set through BoardGamePages.Changed, while the trays and the bought foods are shown by
 * feeding hand-made packets to the code that reads them. Events that differ only in their looks
 * share a feature and a tester and are told apart by a skin. The private Register ties each
 * feature to its tester scene.
 */
using Engine;
using Lobby;
using Lobby.DragonGatePoker;
using Lobby.GiftSets;
using Lobby.MothersDay;
using Lobby.Scratch;

namespace Desktop;

/// <summary>Scratch cards, cooking, the dragon gate and the gifts: what their pages show in the course of an event.</summary>
internal sealed class CollectingPages : LookPages
{
    private static readonly DealtCard[] Cards = [new(0, 2, 20_000), new(1, 3, 20_000), new(2, 1, 20_000)];

    /// <summary>
    /// "scratch" and "fireworks" both use the record "scratch", and "gifts" and "eggs" both use
    /// "gift sets", so these name the record explicitly. For the gate and cooking, the record bears
    /// the event's name and the shorter overload is enough.
    /// </summary>
    public override IEnumerable<LobbyPage> InLobby =>
        [
            .. ((string[])["scratch", "fireworks"]).Select(name =>
                BoardGamePages.Changed(name, "cards", "scratch", ("Cards", Cards), ("Total", 12), ("Percent", 64))
            ),
            .. ((string[])["gifts", "eggs"]).Select(name =>
                BoardGamePages.Changed(name, "ready", "gift sets", ("Number", 2), ("Steps", 250))
            ),
            BoardGamePages.Changed("gate", "party", ("PartyHands", 5)),
            BoardGamePages.Changed("cooking", "book", ("HasEntered", true)),
            BoardGamePages.Changed(
                "cooking",
                "clear",
                ("Cooked", CuisineRecipe.All.Select(dish => dish.index)),
                ("HasEntered", true)
            ),
            new("event/cooking/trays", _ => ShowTrays()),
            new("event/cooking/bought", ShowBoughtFoods) { Event = "cooking" },
        ];

    public override void RegisterScenes()
    {
        foreach (
            var (name, skin) in new[] { ("scratch", ScratchSkin.LuckyIrish), ("fireworks", ScratchSkin.NationalDay) }
        )
            Register<ScratchFeature, TestMain>(
                name,
                [skin.PageArt, skin.CardArt, skin.CollectorArt],
                tester => tester.Skin = skin
            );
        foreach (var (name, skin) in new[] { ("gifts", GiftSkin.Christmas), ("eggs", GiftSkin.Easter) })
            Register<GiftSetsFeature, GiftTester>(
                name,
                [skin.PageArt, skin.CollectorArt],
                tester => tester.Skin = skin
            );
        Register<CookingFeature, TestPanel>(
            "cooking",
            [MothersDayPage.Art, MothersDayCollector.Art, EventEndPanel.Art]
        );
        Register<DragonGateFeature, DragonGatePokerTester>(
            "gate",
            [GateTable.Art, DragonPokerGateCollector.Art, CardPrint.Art]
        );
    }

    /// <summary>
    /// The feature is registered before its tester is added, so the tester finds it in place. The
    /// set callback hands over the skin; the cooking and gate scenes leave it null. The tutorial's
    /// art is appended for all of them.
    /// </summary>
    private static void Register<TFeature, TTester>(string name, string[] art, Action<TTester>? set = null)
        where TFeature : LobbyFeature, new()
        where TTester : EventTester, new() =>
        DebugPages.Register(
            $"tester/{name}",
            root =>
            {
                new TFeature().Register();
                root.Add(set);
            },
            [.. art, TutorialScene.Art]
        );

    /// <summary>
    /// Builds the packet from four leading bytes and three numbers, each turned into bytes by the
    /// same converter that the protocol code offers. The parser's callback is empty, as nothing
    /// here needs its answer.
    /// </summary>
    private static void ShowTrays() =>
        new EventEndPacketParser(_ => { }).ParseEventEndData([
            .. (byte[])[0, 149, 11, 3],
            .. ((long[])[120_000, 60_000, 240_000]).SelectMany(Communication.封包解析.數值轉byte_6),
        ]);

    private static void ShowBoughtFoods(RealGame game)
    {
        // The handler is looked up with Single, which throws if there is none or more than one, so
        // the collector's art has to be loaded first.
        game.Until(() => Atlas.Find(MothersDayCollector.Art) != null);
        var handler = Stage.Persistent.GetBelow<MothersDayActivityItemHandler>().Single();
        // After the three leading bytes come nine pairs, 101, 1, 102, 1 and so on to 109, 1, which
        // makes 21 bytes. The cast keeps only the low eight bits, so numbers above 255 would come
        // out wrong.
        handler.ProcessItemsData([0, 147, 9, .. Enumerable.Range(101, 9).SelectMany(food => (byte[])[(byte)food, 1])]);
        handler.Show(() => { });
    }
}
