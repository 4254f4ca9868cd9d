using Communication;

namespace House;

/// <summary>Suggests people as friends, page by page, and finds one by his id.</summary>
[LobbyFeature(0, 51)]
[LobbyFeature(0, 52)]
internal sealed class Suggestions : HouseService
{
    private const int Page = SuggestData.expectGetSuggestCount;

    private readonly HashSet<Person> told = [];

    public override void Received(byte[] payload)
    {
        var reply = new 封包解析();
        if (payload[1] == 52)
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
            foreach (var person in People.All.Except(told).Where(CanBeInvited).Shuffled(Random).Take(Page))
            {
                told.Add(person);
                Write(reply, person);
            }
        }
        Send(reply);
    }

    /// <summary>He can be invited now, or no longer.</summary>
    public void TellChange(Person person)
    {
        if (!told.Contains(person))
            return;
        var news = new 封包解析();
        news.Add_Bytes([0, 51, 1]);
        Write(news, person, isUpdate: true);
        Send(news);
    }

    private bool CanBeInvited(Person person) => Find<Friendships>()!.StatusOf(person) == 0;

    private void Write(封包解析 to, Person person, bool isUpdate = false) =>
        FriendRecord.WritePresence(
            to,
            Profile.Of(person, Today),
            FriendRecord.OfflineFor(person, Clock.UtcNow),
            CanBeInvited(person),
            isUpdate
        );
}
