/*
 * Links the cooking event's page and collector with the server. Requests leave through Tell or
 * Send; replies come back to Receive, which hands the main page data to the page and the news of
 * cookable dishes to the collector. The collector is known from RegisterGameObjectInGameHall on,
 * and either of the two may be absent when a reply arrives.
 */
using Communication;
using Engine;

namespace Lobby.MothersDay;

public sealed class MothersDayPacketParser() : BoardGameParser<MothersDayPage>(CookingMessages.Id)
{
    private readonly DataFactory dataFactory = new();
    private MothersDayCollector? collector;
    private bool hasInitDatabase;

    public override void RequestState() => Tell(EPageAction.Data);

    public void InformTutorialCompleted() => Tell(EPageAction.TutorialCompleted);

    public void RequestMakeCuisine(int dish) => Tell(EPageAction.MakeCuisine, 封包解析.數值轉byte_2(dish));

    public void InformClearRewardReceived() => Tell(EPageAction.ClearRewardReceived);

    public void RequestCookableDishes() => Send((byte)ECookingAction.CookableDishes);

    public override void OnActivityCreate(int gameID)
    {
        base.OnActivityCreate(gameID);
        if (hasInitDatabase)
            return;
        // Set before sending, so a later OnActivityCreate on this parser does not ask again.
        hasInitDatabase = true;
        Log.Info("new mothersday");
        Send((byte)ECookingAction.InitDatabase);
    }

    public override void RegisterGameObjectInGameHall(Node node)
    {
        collector = node.Need<MothersDayCollector>();
        collector.Init(this);
        ShowOrCloseCollector();
    }

    /// <summary>
    /// A running collector ends the step itself once its foods have landed; without one, it has to
    /// be ended here.
    /// </summary>
    public override void OnGameScoreRunEndCall()
    {
        if (collector is { Running: true })
            collector.CollectFood();
        else
            SpinEndStep.End();
    }

    protected override void Bind(MothersDayPage page) => page.Parser = this;

    protected override void Receive(byte kind, 封包解析 data)
    {
        if (kind == (byte)ECookingAction.MainPage && Page != null)
        {
            Watchdog.Stop();
            Page.UpdateView(DataFactory.ParseCuisineData(data));
        }
        else if (kind == (byte)ECookingAction.CookableDishes && data.Get_Byte() is <= 1 and var origin)
        {
            // Origin 1 marks the news of a spin, with foods after the dishes; 0 comes without
            // them.
            var dishes = dataFactory.ParseCookableDishesData(data, isDuringSpin: origin == 1);
            collector?.UpdateView(dishes, isAtBeginning: origin == 0);
        }
    }

    protected override void ShowOrCloseCollector() => collector?.Show(HasPlaceForCollector);

    private void Tell(EPageAction action, params byte[] details) =>
        Send([(byte)ECookingAction.MainPage, (byte)action, .. details]);
}
