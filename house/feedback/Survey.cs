/*
 * A flag kept in the account decides both whether joining offers the survey and whether an answer
 * is paid; every well-formed answer gets the balance back, so a repeated one is answered without a
 * second payment.
 */
using Communication;

namespace House;

/// <summary>Offers the survey until it is answered, and pays for it once.</summary>
[LobbyFeature(0, (byte)EMainCommand.Survey)]
internal sealed class Survey : HouseService
{
    private const string Answered = "survey.answered";

    private bool IsOpen => !Account.Recall<bool>(Answered);

    public override void Joined() => Send(0, 12, 0, IsOpen ? (byte)1 : (byte)0);

    public override void Received(byte[] payload)
    {
        if (payload is not [_, _, 1, var isConsistent])
            return;
        if (IsOpen)
            Account.Coins.Pay(isConsistent == 1 ? 100_000 : 30_000);
        Account.Keep(Answered, true);
        Send([0, 12, 1, .. 封包解析.數值轉byte_6(Account.Coins.ToTell)]);
    }
}
