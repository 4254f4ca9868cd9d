using Engine;
using Games.Kit;
using House;
using Utility;

namespace Tests.Games;

/// <summary>What the tests of the lobby's features need besides: days that pass, restarts, and buttons by their names.</summary>
internal sealed partial class Guest
{
    /// <summary>A guest who plays, if at all, a game that is open to beginners.</summary>
    public Guest()
        : this(GameBook.Find(223)!) { }

    /// <summary>Sets the house up, now and after each restart: the event that runs, how new accounts begin.</summary>
    public Action<HouseServer>? Furnish
    {
        get;
        init => (field = value)?.Invoke(House);
    }

    public static global::Lobby.Lobby LobbyObject => Root.lobby!;

    public Website Website => assets.Website;

    /// <summary>The house's time, in UTC. Setting it disturbs no connection.</summary>
    public DateTime Now
    {
        get => houseDate.UtcNow;
        set => houseDate.UtcNow = value;
    }

    /// <summary>Presses the first visible button that has this name or caption, as soon as it is there.</summary>
    public void Press(string name)
    {
        Until(() => FindButton(name) != null, $"the button '{name}'");
        FindButton(name)!.Click.Call();
    }

    /// <summary>The house takes them, and the client doesn't know it yet.</summary>
    public void LoseAllBut(long coins) => Assert.True(Account.Coins.TryCharge(Account.Coins.Balance - coins));

    /// <summary>Turns the shop down when he is out of coins, and so comes to the server's relief.</summary>
    public Lobby.BankruptPanel MeetRelief()
    {
        Until(() => LobbyObject.IsShowingBankrupt && Relief() is { icon.Active: true }, "the dialog and the offer");
        while (LobbyObject.IsShowingBankrupt)
            LobbyObject.m_goPanelBankrupt!.Need<Lobby.Bankrupt>().OnClickClose();
        Assert.True(Relief()!.banner.Active);
        return Relief()!;

        static Lobby.BankruptPanel? Relief() => Stage.Persistent.GetBelow<Lobby.BankruptPanel>().SingleOrDefault();
    }

    /// <summary>
    /// His machine sleeps while time goes on in the house. The client finds its line dead before it knows that it has slept.
    /// </summary>
    public void Sleep(TimeSpan time)
    {
        houseClock.Advance(time);
        ((ManualClock)Stage.Clock).Sleep(time, finishFrame: Frame);
    }

    public void Seconds(double seconds) => Frames((int)(seconds * Time.Rate));

    /// <summary>The next day begins, under the player's eyes if he is there.</summary>
    public void PassMidnight() => Now = Days.StartOf(Days.Of(Now).AddDays(1));

    /// <summary>Ends client and house as they stand, starts both on the same files and signs in.</summary>
    public void Restart(TimeSpan away = default)
    {
        Reopen(away);
        SignIn();
    }

    public void Reopen(TimeSpan away = default)
    {
        CutLine();
        HoldsDownloads = false;
        House.Dispose();
        Now += away;
        House = OpenHouse();
        StartProgram();
    }

    /// <summary>Nobody writes down any more what he still had in hand: the next program finds the files as they lie now.</summary>
    public void Kill()
    {
        HoldsDownloads = false;
        while (!Background.Finish(within: TimeSpan.FromMilliseconds(100)))
            ;
        var (killed, downloads) = (folder, ZibUtility.documents);
        folder = MemoryFolder.Create();
        foreach (var file in Directory.EnumerateFiles(killed, "*", SearchOption.AllDirectories))
            if (!file.StartsWith(downloads) && !file.EndsWith(".lock"))
            {
                var copy = Path.Combine(folder, Path.GetRelativePath(killed, file));
                Directory.CreateDirectory(Path.GetDirectoryName(copy)!);
                File.Copy(file, copy);
            }
        Stage.Begin();
        Device.DataFolder = Path.Combine(folder, "data");
        Directory.CreateDirectory(Path.GetDirectoryName(ZibUtility.documents)!);
        Directory.Move(downloads, ZibUtility.documents);
        Reopen();
        Directory.Delete(killed, recursive: true);
    }

    /// <summary>Waits until the bar has counted to what the house has, and fails if it doesn't stay there.</summary>
    public void AssertBarShowsBalance()
    {
        Until(() => Shown() == Due(), "the house's balance on the bar");
        Seconds(4);
        Assert.Equal(Due(), Shown());

        string Due() => Account.Coins.Balance.ToString("N0");
        static string Shown() => LobbyObject.basicInfo!.m_lblPlayerCoins!.Text;
    }

    public static Button? FindButton(string name) =>
        Stage
            .Persistent.GetBelow<Button>()
            .Concat(Scenes.Current.GetBelow<Button>())
            .FirstOrDefault(button =>
                button.Node.ActiveInTree
                && (button.Node.Name == name || button.Node.GetBelow<Label>().Any(label => label.Text == name))
            );
}
