using Engine;
using Utility;

namespace Game251;

/// <summary>Tells the player of each prize, one screen after the other.</summary>
public sealed class TournamentWinPanel : Component
{
    public Label prizeLabel { get; set; } = null!;

    /// <summary>The badge of the first three ranks.</summary>
    public Sprite spriteRank { get; set; } = null!;

    /// <summary>Shows any other rank as a number.</summary>
    public Node textRank { get; set; } = null!;

    public Label rankLabel { get; set; } = null!;

    /// <summary>The bronze one on the left, the silver one on the right, and the golden one that bears the badge.</summary>
    public Sprite[] Steps { get; set; } = [];

    public Node fbShareButton { get; set; } = null!;

    /// <summary>Tells guests that others can share their wins.</summary>
    public Node shareHint { get; set; } = null!;

    public G251WinningParticleControl winningParticleControl { get; set; } = null!;

    public Sound? winSound { get; set; }

    public string rankSpriteNameFormat { get; set; } = "winning_{0}";

    public Queue<WinData> WinDatas { get; private set; } = [];

    public bool HasNextWinData => WinDatas.Count > 0;

    /// <summary>Of all prizes that wait here, until the player has pressed the button.</summary>
    public Lobby.BasicInfo.CoinPromise? Coins { get; private set; }

    public void SetWinData(Queue<WinData> wins) =>
        (WinDatas, Coins) = (wins, Lobby.BasicInfo.Promise(wins.Sum(win => win.prize)));

    public void ShowWinIfNeed()
    {
        if (!HasNextWinData)
            return;
        Node.Active = true;
        Coins?.ShownBy = this;
        shareHint.Active = MainService.loginType == MainService.LoginType.LoginByInstantPlay;
        fbShareButton.Active = Public.JuxFB.Instance is { GetFBIsLogin: true } && !shareHint.Active;
        ShowNextWinScreen();
    }

    public void ShowNextWinScreen()
    {
        OptionalSound.Play(winSound, duckOthers: true);
        var win = WinDatas.Dequeue();
        SetRank(win.rank);
        prizeLabel.Text = ZibUtility.GetNumberWithComma(win.prize);
        winningParticleControl.StartEmitParticle();
    }

    public void SetRank(byte rank)
    {
        var hasBadge = rank <= 3;
        spriteRank.Node.Active = hasBadge;
        textRank.Active = !hasBadge;
        if (hasBadge)
            spriteRank.SpriteName = string.Format(rankSpriteNameFormat, rank);
        else
            rankLabel.Text = rank.ToString();
        // the badge stands on its own metal, which changes places with the gold
        int[] metals = rank switch
        {
            2 => [0, 2, 1],
            3 => [2, 1, 0],
            _ => [0, 1, 2],
        };
        foreach (var (step, metal) in Steps.Zip(metals))
            step.SpriteName = $"podium_{metal}";
    }

    public void OnClickFBShare()
    {
        Public.JuxFB.Instance?.LinkFBShare(Public.JuxFBShareMgr.EShareMessageType.TournamentWin);
        OnClickBtnOk();
    }

    public void OnClickBtnOk()
    {
        if (Coins is { IsDue: true })
            XMain.instance?.lobby?.CoinInjectionMgr?.play(Lobby.CoinInjectionMgr.ECoinInjection.LevelUp_Tournament);
        Coins?.Redeem();
        winningParticleControl.ClearAllParticle();
        OptionalSound.Stop(winSound);
        // each screen opens by itself, so that a double click closes one only
        Node.Active = false;
        Node.Active = HasNextWinData;
        if (HasNextWinData)
            ShowNextWinScreen();
    }
}
