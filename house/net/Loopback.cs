using System.Net;
using System.Net.Sockets;

namespace House;

/// <summary>Ports that this machine alone can reach.</summary>
internal static class Loopback
{
    /// <summary>
    /// So many clients at once are served at a port; others wait in the system's queue. With both ports full, most of the
    /// files are left that a program may open, which are 4,096 or more.
    /// </summary>
    public const int MostClients = 500;

    /// <param name="port">0 takes any that is free.</param>
    /// <exception cref="SocketException">The message names the port.</exception>
    public static Socket Listen(int port)
    {
        var listener = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            listener.Bind(new IPEndPoint(IPAddress.Loopback, port));
            listener.Listen();
            return listener;
        }
        catch (SocketException error)
        {
            listener.Dispose();
            throw new SocketException(error.ErrorCode, $"Port {port} can't be had: {error.Message}.");
        }
    }

    public static int PortOf(Socket listener) => ((IPEndPoint)listener.LocalEndPoint!).Port;
}
