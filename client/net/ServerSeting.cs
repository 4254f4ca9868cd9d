namespace Communication;

/// <summary>Which servers to connect to.</summary>
/// <param name="Hosts">
/// "name" or "name:port"; a host without a port is asked on the usual one of the platform and network.
/// </param>
public sealed record ServerSeting(
    EPlatfrom g_platfrom,
    bool g_bTestServer,
    bool g_bInnerInternet,
    params IReadOnlyList<string> Hosts
)
{
    public int DefaultPort =>
        (g_platfrom == EPlatfrom.WebGL, g_bInnerInternet, g_bTestServer) switch
        {
            (false, true, _) => 9580,
            (true, false, false) => 8480,
            _ => 8580,
        };
}
