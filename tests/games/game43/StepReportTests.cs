/*
 * Plays a guest against a scripted server to see when the shuffle step is reported back.
 * ShufflingTable answers the login with Step.Shuffle and collects the steps it receives, which the
 * test reads from the same instance. Furnish is set before Enter, so that the house has this
 * server when the guest joins.
 */
using Engine;
using Game43;
using Games.Kit;
using House;
using static Game43.EBaccaratCommand;

namespace Tests.Games;

public sealed class StepReportTests
{
    [Fact]
    public void The_shown_step_is_reported_after_120_frames()
    {
        var server = new ShufflingTable();
        using var guest = new Guest(GameBook.Find(43)!)
        {
            Furnish = house => house.Add(ServiceId.Game(43), () => server),
        };
        guest.Enter();
        var table = Scenes.Current.GetBelow<GamePanel>().Single();
        table.Run(table.ReportStep());
        guest.Frames(115);
        // At 115 frames nothing may have been sent yet; the wait that follows accepts exactly one
        // report, so a duplicate would not match.
        Assert.True(table.hints.wordShuffling.Active && server.Reports is []);
        guest.Until(() => server.Reports is [Step.Shuffle], "the report");
        Assert.False(table.hints.wordShuffling.Active);
    }

    private sealed class ShufflingTable : HouseService
    {
        public List<byte> Reports { get; } = [];

        public override void Joined() => Send(TableList, 0);

        public override void Received(byte[] payload)
        {
            if (payload is [LoginTable, ..])
                Send(LoginTableSuccess, 0, 1, Step.Shuffle, 1, 160);
            else if (payload is [NormalStep, var step])
                Reports.Add(step);
        }
    }
}
