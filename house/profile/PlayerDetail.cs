/*
 * Answers the client's requests about profiles, its third byte naming the kind, and changes badge,
 * name, country and picture of the player's own account. Looking somebody up goes through Show:
 * the player himself gets a header and then a separate body, anybody else both in one reply. What
 * is written comes from Profile, with friend status and ranking fetched from the Friendships and
 * Rankings services. Other services call TellOwn when his figures have changed.
 */
using System.Text.RegularExpressions;
using Communication;
using Public;

namespace House;

/// <summary>Shows the player his own profile and those of others, and takes his changes.</summary>
[LobbyFeature(0, (byte)EMainCommand.PlayerDetail)]
internal sealed partial class PlayerDetail : HouseService
{
    private const string Renamed = "profile.renamed";
    private const int LastImage = 21;

    private static readonly int Countries = Tables.Lines("countries.txt").Length;
    /// <summary>
    /// The last tab-separated column of each line. An empty one would refuse every name, since
    /// every string contains it.
    /// </summary>
    private static readonly string[] StopWords = [.. Tables.Lines("stop.ver").Select(line => line.Split('\t')[^1])];

    /// <summary>
    /// These numbers travel as the third byte of requests and replies alike, so they must match the
    /// client's.
    /// </summary>
    private enum Kind : byte
    {
        Other = 13,
        Money = 14,
        OwnHeader = 16,
        OwnBody = 17,
        Badge = 21,
        Name = 23,
        Country = 29,
        Image = 30,
    }

    /// <summary>
    /// True until TryRename has kept its flag, so a player gets one new name.
    /// </summary>
    private bool MayRename => !Account.Recall<bool>(Renamed);

    private IEnumerable<Account> Accounts => Seat.Session.House.Accounts.All;

    /// <summary>
    /// One to twelve ASCII letters, digits and spaces, with no space at either end: "A b" passes,
    /// "A " doesn't. Unlike $, \z also refuses a trailing line break.
    /// </summary>
    [GeneratedRegex(@"^[A-Za-z0-9]([A-Za-z0-9 ]{0,10}[A-Za-z0-9])?\z")]
    private static partial Regex NameRule { get; }

    public override void Received(byte[] payload)
    {
        if (payload.Length < 3)
            return;
        var request = new 封包解析(payload, 3);
        switch ((Kind)payload[2])
        {
            case Kind.Other:
                Show(request.Get_String());
                break;
            case Kind.Money:
                TellWallet(request.Get_String());
                break;
            case Kind.OwnBody:
                Send(OwnBody());
                break;
            case Kind.Badge:
                Wear(request.Get_int_4());
                break;
            case Kind.Name:
                Send(0, 15, (byte)Kind.Name, TryRename(request.Get_String()) ? (byte)1 : (byte)0);
                break;
            case Kind.Country:
                // A number out of range leaves the old country, and the answer then shows the
                // client what still holds.
                Account.Country = request.Get_Byte() is var country && country < Countries ? country : Account.Country;
                TellOwn();
                break;
            case Kind.Image:
                Account.Image = request.Get_Byte() is var image and <= LastImage ? image : Account.Image;
                TellOwn();
                break;
        }
    }

    /// <summary>In a game the client keeps it back: the figures count the round that it is still showing.</summary>
    public void TellOwn() => SendHeld(OwnBody());

    private static 封包解析 Reply(Kind kind)
    {
        var reply = new 封包解析();
        reply.Add_Bytes([0, 15, (byte)kind]);
        return reply;
    }

    private void Show(string query)
    {
        var isOwn = query == Account.UserId || query == Account.Name;
        var reply = Reply(isOwn ? Kind.OwnHeader : Kind.Other);
        // If nobody is found, the reply goes out with its three leading bytes alone.
        if (isOwn)
            Profile.Of(Account).WriteHeader(reply, MayRename);
        else if (FindOther(query) is var (other, friendStatus))
        {
            other.WriteHeader(reply, mayRename: false);
            other.WriteBody(reply, friendStatus, isOwn: false, Find<Rankings>()!.BestOf(other.UserId));
        }
        Send(reply);
        if (isOwn)
            SendAfterRound(OwnBody());
    }

    private (Profile, byte FriendStatus)? FindOther(string query)
    {
        // friendships are made with the made-up players alone: with this the window offers none
        const byte noOffer = 3;
        // Made-up players are searched first, without the client's name prefix; accounts are
        // compared with the query as it came.
        if (People.Find(query.Replace(PlayerData.robotNameHead, "")) is { } person)
            return (Profile.Of(person, Today, Find<Rankings>()!.Stake), Find<Friendships>()!.StatusOf(person));
        return Accounts.FirstOrDefault(other => other.UserId == query || other.Name == query) is { } account
            ? (Profile.Of(account), noOffer)
            : null;
    }

    private 封包解析 OwnBody()
    {
        var body = Reply(Kind.OwnBody);
        Profile.Of(Account).WriteBody(body, 0, isOwn: true, Find<Rankings>()!.BestOf(Account.UserId));
        return body;
    }

    private void TellWallet(string name)
    {
        if (name != Account.Name)
            return;
        var money = Reply(Kind.Money);
        money.Add_String_含長度(name);
        money.Add_ULong_6(Account.Bills.Balance);
        money.Add_ULong_6(Account.Coins.Balance);
        Send(money);
    }

    private void Wear(int badge)
    {
        // Welcome is left out of the achievement table and so isn't looked for among those
        // reached. Other badges he hasn't reached are ignored.
        if (badge == Achievement.Welcome || Account.Career.Reached.Contains(badge))
            Account.Badge = badge;
    }

    private bool TryRename(string name)
    {
        var taken = Accounts.Select(other => other.Name).Concat(People.All.Select(person => person.Name));
        // Spaces are dropped before the search for stop words, so "b a d" is caught by "bad".
        var isFree =
            MayRename
            && NameRule.IsMatch(name)
            && !name.All(char.IsAsciiDigit) // could pass for somebody's id
            && !taken.Contains(name, StringComparer.OrdinalIgnoreCase)
            && !StopWords.Any(word => name.Replace(" ", "").Contains(word, StringComparison.OrdinalIgnoreCase));
        if (!isFree)
            return false;
        Account.Name = name;
        // Kept only on success: a refused name doesn't use up his one change.
        Account.Keep(Renamed, true);
        return true;
    }
}
