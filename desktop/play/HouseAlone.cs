using System.Runtime.InteropServices;
using Engine;

namespace Desktop;

/// <summary>The house without a window, for clients in other programs. It runs until it is interrupted.</summary>
internal static class HouseAlone
{
    public static int Run(PlayOptions options)
    {
        using var end = new ManualResetEventSlim();
        using var interrupt = PosixSignalRegistration.Create(PosixSignal.SIGINT, End);
        using var terminate = PosixSignalRegistration.Create(PosixSignal.SIGTERM, End);
        using var house = new LocalHouse();
        Assets.BakeRequired();
        house.Open(options);
        // clients with the same folder would be the same guest
        Terminal.Print(
            "Each player joins with a folder of his own: "
                + $"./play --server {MyMainController.Hosts[0]} --assets {PathMgr.ServerAddress} --data DIR"
        );
        end.Wait();
        return 0;

        void End(PosixSignalContext signal)
        {
            signal.Cancel = true; // the house closes its books first
            end.Set();
        }
    }
}
