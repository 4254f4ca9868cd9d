using Engine;
using Games.Kit;
using Public;

namespace Game14;

/// <summary>The four pools, which run up to every new value, and the jackpot that the server has announced.</summary>
public sealed class UIJackpotMgr : Component
{
    private const float RowHeight = 91;

    private static readonly string[] Names = ["鑽石彩金", "翡翠彩金", "紫晶彩金", "黃玉彩金"];
    private static readonly Curve RunUp = Curve.Linear(0, 0, 2, 1);

    private UIJackpot[] m_JPs = [];

    public long m_GetJpScore { get; private set; }

    /// <summary>The label of the pool that has been won, until its show is over.</summary>
    public Label? m_GetJpUI { get; private set; }

    public static UIJackpotMgr Create(SlotScene kit)
    {
        var layer = SlotScene.AddLayer(kit.Root, "Jackpots", 4);
        PoolBet.Create(kit, layer, PlaceOf(0).X, PlaceOf(Names.Length - 1).Y - 52, 20);
        return layer.Add<UIJackpotMgr>(panel =>
            panel.m_JPs = [.. Names.Select((name, pool) => Add(kit, layer, name, pool))]
        );
    }

    /// <summary>On the right of the board, since the bride stands on its left.</summary>
    public static System.Numerics.Vector3 PlaceOf(int pool) => new(500, 200 - RowHeight * pool, 0);

    /// <summary>The icon whose full line wins a pool.</summary>
    public static int IconOf(int pool) => CGameData.Jackpots - 1 - pool;

    public void UpdateJP(long[] pools)
    {
        foreach (var (counter, value) in m_JPs.Zip(pools))
            counter.RunScore(value);
    }

    public void GetJP((int Pool, long Won) jackpot)
    {
        if (jackpot.Pool < m_JPs.Length)
            (m_GetJpUI, m_GetJpScore) = (m_JPs[jackpot.Pool].m_Label, jackpot.Won);
    }

    public void PlayGetJpAniFinished() => (m_GetJpUI, m_GetJpScore) = (null, 0);

    protected override void OnUpdate()
    {
        foreach (var counter in m_JPs)
            counter.Update();
    }

    private static UIJackpot Add(SlotScene kit, Node layer, string name, int pool)
    {
        var plate = layer.AddSprite($"pool_{pool}", PlaceOf(pool).X, PlaceOf(pool).Y, atlas: kit.Bundle).Node;
        plate.AddSprite(SymbolNames.Picture(IconOf(pool)), -86, 0, 80, 80, kit.Bundle).Node.Swaying(5, 2 + pool * 0.3f);
        plate.AddLabel(name, 30, 17, 20, TextStyle.Outlined);
        return new(plate.AddLabel("0", 30, -12, 23, TextStyle.Amount, 154));
    }

    private sealed record UIJackpot(Label m_Label)
    {
        private readonly RunScoreTool runScoreTool = new(RunUp);
        private long m_Target;

        public void RunScore(long value)
        {
            if (value != m_Target)
                runScoreTool.AddScoreFromToTarget(m_Target, m_Target = value);
        }

        public void Update()
        {
            var before = runScoreTool.CurrentScore;
            if (runScoreTool.UpdateScore() != before)
                m_Label.Text = $"{runScoreTool.CurrentScore:N0}";
        }
    }
}
