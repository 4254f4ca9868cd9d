/*
 * Keeps friends, invitations in both directions and the friends' presence in step between the
 * account and the client. Requests arrive in Received; Tick, at most once a second, settles the
 * player's own invitations that are due, delivers help and reports who came or went. Tick and
 * NewDay do nothing until the client's tutorial request has set isHeard. Ties and Account.Friends
 * hold the lasting state, while the online set only mirrors what the client was last told:
 * TellFriends rebuilds it, and TellPresence sends the differences.
 */
using Communication;

namespace House;

/// <summary>The player's friends among the made-up people: who they are, who comes and goes, who invites whom.</summary>
[LobbyFeature(0, (byte)EMainCommand.FriendRequest)]
[LobbyFeature(0, (byte)EMainCommand.RemoveFriend)]
internal sealed class Friendships : HouseService
{
    /// <summary>The guide takes one place of the client's list.</summary>
    private const int Most = MyFriendData.MAX_FRIEND_COUNT - 1;
    private const int FirstInvitations = 3;
    private const byte Tutorial = 255;

    private static readonly TimeSpan InvitationLasts = TimeSpan.FromDays(7);
    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(1);

    private readonly HashSet<string> online = [];
    private TimeSpan lookedAt;

    /// <summary>Nothing is told before the client has shown that its lists stand.</summary>
    private bool isHeard;

    /// <summary>
    /// Ids that People.Find can't resolve drop out here, while IsFull counts the stored ids.
    /// </summary>
    public IEnumerable<Person> Friends => Account.Friends.Select(People.Find).OfType<Person>();

    private bool IsFull => Account.Friends.Count >= Most;

    private Ties Ties => Account.Ties;

    private FriendHelp Help => Find<FriendHelp>()!;

    /// <summary>2 for a friend, 1 for one who is invited, else 0.</summary>
    public byte StatusOf(Person person) =>
        Account.Friends.Contains(person.UserId) ? (byte)2
        : Ties.Invited.ContainsKey(person.UserId) ? (byte)1
        : (byte)0;

    public override void Received(byte[] payload)
    {
        switch (payload)
        {
            case [_, (byte)EMainCommand.RemoveFriend, ..]:
                Remove(new 封包解析(payload, 2).Get_String());
                break;
            case [_, _, 2, ..]:
                ForEachNamed(payload, 3, Invite);
                break;
            case [_, _, 4, var answer, ..]:
                // The names start one byte later than in an invitation, behind the answer.
                ForEachNamed(payload, 4, person => Answer(person, isAccepted: answer == 1));
                TellFriends();
                TellRequests();
                break;
            case [_, _, Tutorial, 0]:
                isHeard = true;
                Send(0, 6, Tutorial, Ties.KnowsTheWindow ? (byte)0 : (byte)1);
                // This must follow isHeard, or NewDay would return without sending the lists.
                NewDay();
                break;
            case [_, _, Tutorial, 1]:
                Ties.KnowsTheWindow = true;
                break;
        }
    }

    /// <summary>Every day brings an invitation, if there is room for another friend, and gifts and asks of friends.</summary>
    public override void NewDay()
    {
        if (!isHeard)
            return;
        if (Ties.Day != Today)
        {
            // The day is null only until the first one is stored, so a new account gets three
            // invitations and later days one; days missed in between add nothing.
            if (!IsFull)
                LetStrangersInvite(Ties.Day == null ? FirstInvitations : 1);
            Ties.Day = Today;
            Help.BeginDay();
        }
        // The lists go out after BeginDay, because it clears who was asked and adds the gifts that
        // they show.
        TellFriends();
        TellRequests();
    }

    public override void Tick()
    {
        if (!isHeard || Clock.Elapsed - lookedAt < BetweenLooks)
            return;
        lookedAt = Clock.Elapsed;
        // TakeDue has removed the id before the answer is heard, so after a refusal StatusOf gives
        // 0 and the person can be invited again.
        foreach (var id in Ties.Invited.TakeDue(Clock.UtcNow, Ties.LongestWait))
            HearAnswer(People.Find(id)!);
        Help.DeliverDue();
        foreach (var friend in Friends)
            TellPresence(friend);
    }

    public void TellFriends()
    {
        online.Clear();
        var list = new 封包解析();
        // One more for the guide, whose record comes before those of the friends.
        list.Add_Bytes([0, 5, 0, (byte)(Friends.Count() + 1)]);
        FriendRecord.WritePresence(list, FriendRecord.Guide, default, !Ties.Asked.Contains(FriendRecord.Guide.UserId));
        foreach (var friend in Friends)
        {
            var offline = friend.OfflineFor(Clock.UtcNow);
            if (offline == TimeSpan.Zero)
                online.Add(friend.UserId);
            FriendRecord.WritePresence(list, Profile.Of(friend, Today), offline, !Ties.Asked.Contains(friend.UserId));
        }
        Send(list);
    }

    public void TellRequests()
    {
        // Ended invitations go first, so that the count matches the records.
        Ties.Invitations.TakeDue(Clock.UtcNow);
        var list = new 封包解析();
        list.Add_Bytes([0, 6, 3, (byte)Ties.Invitations.Count]);
        foreach (var (id, end) in Ties.Invitations)
            FriendRecord.WriteRequest(list, Profile.Of(People.Find(id)!, Today), end);
        // The message goes on with the waiting gifts under their own count; writing them also
        // makes FriendHelp answer for their keys.
        Help.WriteWaiting(list);
        Send(list);
    }

    private static void ForEachNamed(byte[] payload, int start, Action<Person> act)
    {
        foreach (
            var person in new 封包解析(payload, start).Get_String().Split(';').Select(People.Find).OfType<Person>()
        )
            act(person);
    }

    private void LetStrangersInvite(int count)
    {
        var strangers = People.All.Where(one => StatusOf(one) == 0 && !Ties.Invitations.ContainsKey(one.UserId));
        // Shuffled copies the lazy query into an array, so adding to Invitations here doesn't
        // disturb the loop.
        foreach (var person in strangers.Shuffled(Random).Take(count))
            Ties.Invitations[person.UserId] = Clock.UtcNow + InvitationLasts;
    }

    private void Invite(Person person)
    {
        // Inviting somebody who has already invited the player accepts him at once; others answer
        // after 10 to 120 seconds, as Next excludes its upper bound.
        if (Ties.Invitations.ContainsKey(person.UserId))
        {
            Answer(person, isAccepted: true);
            TellFriends();
            TellRequests();
        }
        else if (StatusOf(person) == 0)
            Ties.Invited[person.UserId] = Clock.UtcNow.AddSeconds(Random.Next(10, 121));
        Find<Suggestions>()!.TellChange(person);
    }

    private void Answer(Person person, bool isAccepted)
    {
        var stands = Ties.Invitations.TryGetValue(person.UserId, out var end) && Clock.UtcNow < end;
        // A refusal removes the invitation, but an acceptance only if the friendship is made: with
        // a full list it stays until its end.
        if (stands && (!isAccepted || TryBefriend(person)))
            Ties.Invitations.Remove(person.UserId);
    }

    /// <summary>Four in five accept; asking again on the same day changes nobody's mind.</summary>
    private void HearAnswer(Person person)
    {
        if (person.Chance("accepts " + Account.UserId, Today.DayNumber).Next(5) > 0 && TryBefriend(person))
            TellFriends();
        Find<Suggestions>()!.TellChange(person);
    }

    private bool TryBefriend(Person person)
    {
        if (IsFull || Account.Friends.Contains(person.UserId))
            return false;
        Account.Friends.Add(person.UserId);
        Find<Suggestions>()!.TellChange(person);
        return true;
    }

    /// <summary>The client has taken him off its list already.</summary>
    private void Remove(string id)
    {
        if (Account.Friends.Remove(id) && People.Find(id) is { } person)
            Find<Suggestions>()!.TellChange(person);
        // Sent even when nothing was removed, so the client's list matches the account again.
        TellFriends();
    }

    private void TellPresence(Person friend)
    {
        var isOnline = friend.IsOnlineAt(Clock.UtcNow);
        // Add and Remove return true only when the set changes, so a friend who stays online is
        // announced once and not at every look.
        if (!(isOnline ? online.Add(friend.UserId) : online.Remove(friend.UserId)))
            return;
        var news = new 封包解析();
        news.Add_Bytes([0, isOnline ? (byte)53 : (byte)54]);
        news.Add_String_含長度(friend.UserId);
        news.Add_String_含長度(friend.Name);
        Send(news);
    }
}
