using Communication;
using Engine;
using Game251;
using Public;

namespace Desktop;

/// <summary>The tournament's screens, fed with the packets that its server would send.</summary>
internal static class TournamentDemo
{
    private static readonly string[] Players =
    [
        "龍門小虎",
        "月下狐仙",
        "幸運熊貓",
        "黃金海豚",
        "雷霆戰士",
        "糖果女王",
        "竹林隱士",
    ];

    public static void OpenBoard(GameControlPanelWidget panel)
    {
        Assets.Load("playerimage", TournamentBoardScene.Art);
        var board = TournamentBoardScene.Create(panel.Node.Parent!);
        board.GameControlMgr = panel;
        board.Init();
        var ranking = new 封包解析();
        ranking.Add_Bytes([25, (byte)Players.Length]);
        for (var i = 0; i < Players.Length; i++)
        {
            ranking.Add_Byte((byte)(i + 1));
            ranking.Add_ULong_6(9_800_000 / (i + 1));
            ranking.Add_String_含長度(Players[i]);
            ranking.Add_String_含長度("");
            ranking.Add_Byte((byte)(i * 5 + 1));
            ranking.Add_String_含長度(Players[i]);
        }
        board.ParsePacket(ranking.ToByteArray());
        var prizes = new 封包解析();
        prizes.Add_Byte(27);
        prizes.Add_String("5000000,3000000,1500000,800000,500000,300000,200000,100000,50000,20000");
        board.ParsePacket(prizes.ToByteArray());
    }

    public static void BuildPage(Node root) => Build(root, DateTime.Now.AddHours(-1));

    public static void BuildWin(Node root)
    {
        var main = Build(root, DateTime.Now.AddHours(2));
        byte[] wins = [26, 2, 0, 0, 0, 2, 0x49, 0xF0, 12, 0, 0, 0, 0, 0x13, 0x88];
        main.Later(0.1f, () => main.ParsePacket(ref wins));
    }

    private static Game251Main Build(Node root, DateTime start)
    {
        Assets.Load("fonts", "ui", "gamelogo", TournamentBoardScene.Art);
        Sky.Build(root);
        var page = TournamentLobbyScene.Build();
        page.Parent = root;
        var main = page.Need<Game251Main>();
        var data = new 封包解析();
        data.Add_Byte(80);
        foreach (var game in (ushort[])[17, 240, 243])
            data.Add_UShort_2(game);
        data.Add_DateTime(start);
        data.Add_DateTime(start.AddHours(3));
        data.Add_Byte(3);
        data.Add_ULong_6(120_000);
        var packet = data.ToByteArray();
        main.Later(0.05f, () => main.ParsePacket(ref packet));
        foreach (var (game, prize) in new[] { ((byte)17, 500_000), ((byte)240, 2_500_000), ((byte)243, 9_000_000) })
        {
            byte[] pool = [15, 0, game, 0, 0, .. 封包解析.數值轉byte_4(prize)];
            main.Later(0.07f, () => main.ParsePacket(ref pool));
        }
        // without the shell nobody brings the logos
        main.Later(
            0.1f,
            () =>
                main.tournamentLobby.tournamentItems.ForEach(item =>
                    (item.logoSprite.Atlas, item.logoSprite.SpriteName) = (
                        Atlas.Find("gamelogo"),
                        $"SpecialGame{item.GameID:00}"
                    )
                )
        );
        return main;
    }
}
