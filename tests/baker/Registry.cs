using System.Formats.Tar;
using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests.Baker;

/// <summary>A registry on this machine for the npm that runs below a folder. It has one package, made of nothing in particular.</summary>
internal sealed class Registry : IDisposable
{
    private const string Version = "1.2.4";

    private readonly TcpListener listener = new(IPAddress.Loopback, 0);
    private readonly byte[] archive = Pack();
    private readonly byte[] list;

    public Registry(string folder, string package)
    {
        listener.Start();
        var address = $"http://{listener.LocalEndpoint}/";
        list = Encoding.UTF8.GetBytes(
            $$"""
            { "name": "{{package}}", "dist-tags": { "latest": "{{Version}}" },
              "versions": { "{{Version}}": {
                "name": "{{package}}", "version": "{{Version}}", "dist": { "tarball": "{{address}}it.tgz" } } } }
            """
        );
        // npm reads its settings where it finds a project; those of a scope hold whatever else is set
        File.WriteAllText(Path.Combine(folder, "package.json"), "{}");
        File.WriteAllText(
            Path.Combine(folder, ".npmrc"),
            $"{package.Split('/')[0]}:registry={address}\nnoproxy=127.0.0.1\n"
        );
        _ = Serve();
    }

    /// <summary>Whether it has the package at all.</summary>
    public bool HasIt { get; init; } = true;

    /// <summary>How many times the archive breaks off in its middle.</summary>
    public int Cuts { get; set; }

    /// <summary>How many times it was asked for the list of versions, and for the archive.</summary>
    public (int List, int Archive) Asked { get; private set; }

    public void Dispose() => listener.Dispose();

    private async Task Serve()
    {
        try
        {
            while (true)
                using (var line = await listener.AcceptTcpClientAsync())
                    await Answer(line.GetStream());
        }
        catch (Exception error) when (error is SocketException or ObjectDisposedException)
        {
            // the test is over
        }
    }

    private async Task Answer(NetworkStream line)
    {
        using var reader = new StreamReader(line, leaveOpen: true);
        var isArchive = (await reader.ReadLineAsync())!.Contains("it.tgz");
        while (await reader.ReadLineAsync() is { Length: > 0 }) { }
        Asked = isArchive ? (Asked.List, Asked.Archive + 1) : (Asked.List + 1, Asked.Archive);
        var content = isArchive ? archive : list;
        var status = HasIt ? "200 OK" : "404 Not Found";
        await line.WriteAsync(
            Encoding.ASCII.GetBytes(
                $"HTTP/1.1 {status}\r\nContent-Length: {content.Length}\r\nConnection: close\r\n\r\n"
            )
        );
        var isCut = isArchive && Cuts-- > 0;
        await line.WriteAsync(isCut ? content.AsMemory(0, content.Length / 2) : content);
    }

    private static byte[] Pack()
    {
        var packed = new MemoryStream();
        using (var zip = new GZipStream(packed, CompressionLevel.Fastest))
        using (var tar = new TarWriter(zip))
        {
            Add("package.json", "{}"u8.ToArray());
            var noise = new byte[200_000];
            new Random(1).NextBytes(noise);
            Add("noise", noise);

            void Add(string name, byte[] content) =>
                tar.WriteEntry(
                    new PaxTarEntry(TarEntryType.RegularFile, "package/" + name)
                    {
                        DataStream = new MemoryStream(content),
                    }
                );
        }
        return packed.ToArray();
    }
}
