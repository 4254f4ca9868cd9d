namespace Engine;

/// <summary>Requests that run in the background and are looked at frame by frame.</summary>
public static class Http
{
    // a large file on a slow line may take its time, so there is no limit on the whole
    private static readonly HttpClient Client = new(
        new SocketsHttpHandler
        {
            ConnectTimeout = TimeSpan.FromSeconds(20),
            UseCookies = false,
            UseProxy = false,
            AllowAutoRedirect = false,
        }
    )
    {
        Timeout = Timeout.InfiniteTimeSpan,
    };

    /// <summary>A line on which nothing has moved for so long is dead: nobody tells when a cable is pulled.</summary>
    public static TimeSpan LongestSilence { get; set; } = TimeSpan.FromSeconds(30);

    /// <summary>The address of the program's own server. No other host is ever spoken to, this machine aside.</summary>
    public static string Home { get; set; } = "";

    public static bool MayReach(Uri address) =>
        address.Scheme is "http" or "https"
        && (address.IsLoopback || Uri.TryCreate(Home, UriKind.Absolute, out var home) && home.Host == address.Host);

    /// <summary>Fetches an address; "file:///..." reads from the disk.</summary>
    public static HttpCall Get(string url) => new(Client, HttpMethod.Get, url, null);

    public static HttpCall PostForm(string url, IEnumerable<KeyValuePair<string, string>> fields) =>
        new(Client, HttpMethod.Post, url, new FormUrlEncodedContent(fields));
}
