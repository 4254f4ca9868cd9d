/// <summary>The outside services that the program plays itself, and how each is made to fail.</summary>
public static class StandIns
{
    private const string NoConnection = "no connection";

    public static IReadOnlyDictionary<string, Action> Failures { get; } =
        new Dictionary<string, Action>
        {
            ["store"] = () => Store.Fault = Store.InitializationFailure.NoProductsAvailable,
            ["advert"] = () => ADConnect.Advert.Fault = NoConnection,
            ["social"] = () => Public.SocialNetwork.Fault = NoConnection,
        };
}
