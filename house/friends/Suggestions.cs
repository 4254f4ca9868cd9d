using Communication;

namespace House;

/// <summary>Suggests people as friends, page by page, and finds one by his id.</summary>
[LobbyFeature(0, (byte)EMainCommand.SuggestData)]
[LobbyFeature(0, (byte)EMainCommand.SearchedPlayer)]
internal sealed class Suggestions : HouseService
{
    private const int Page = SuggestData.expectGetSuggestCount;

    private static readonly TimeSpan BetweenLooks = TimeSpan.FromSeconds(10);

    /// <summary>Whom the client knows, and the hour of their absence that it knows of; 0 for those online.</summary>
    private readonly Dictionary<Person, int> told = [];
    private TimeSpan lookedAt;

    public override void Received(byte[] payload)
    {
        var reply = new 封包解析();
        if (payload[1] == (byte)EMainCommand.SearchedPlayer)
        {
            var found = People.Find(new 封包解析(payload, 2).Get_String());
            reply.Add_Bytes([0, 52]);
            reply.Add_Bool(found != null);
            if (found != null)
                Write(reply, found);
        }
        else
        {
            reply.Add_Bytes([0, 51, 0]);
            foreach (var person in People.All.Except(told.Keys).Where(CanBeInvited).Shuffled(Random).Take(Page))
            {
                told[person] = HourAway(person);
                Write(reply, person);
            }
        }
        Send(reply);
    }

    /// <summary>The client keeps all pages, and does not count their times on.</summary>
    public override void Tick()
    {
        if (told.Count == 0 || Clock.Elapsed - lookedAt < BetweenLooks)
            return;
        lookedAt = Clock.Elapsed;
        foreach (var (person, hour) in told.ToArray())
            if (hour != HourAway(person))
                TellChange(person);
    }

    /// <summary>He can be invited now, or no longer, or has come or gone.</summary>
    public void TellChange(Person person)
    {
        if (!told.ContainsKey(person))
            return;
        told[person] = HourAway(person);
        var news = new 封包解析();
        news.Add_Bytes([0, 51, 1]);
        Write(news, person, isUpdate: true);
        Send(news);
    }

    private int HourAway(Person person) => (int)Math.Ceiling(person.OfflineFor(Clock.UtcNow).TotalHours);

    private bool CanBeInvited(Person person) => Find<Friendships>()!.StatusOf(person) == 0;

    private void Write(封包解析 to, Person person, bool isUpdate = false) =>
        FriendRecord.WritePresence(
            to,
            Profile.Of(person, Today),
            person.OfflineFor(Clock.UtcNow),
            CanBeInvited(person),
            isUpdate
        );
}
