/*
 * Drives the house's website through the client's own Http and Device classes, against the server
 * of an Installation that each test gets anew. The calls finish in the background, so Done waits
 * for them before a test looks at the answer.
 */
using Engine;
using House;

namespace Tests.House;

[Collection(nameof(Stage))]
public sealed class WebsiteTests : IDisposable
{
    private readonly Installation installation = new();

    public void Dispose() => installation.Dispose();

    [Fact]
    public void Links_open_the_houses_own_pages_and_no_other_host_is_reached()
    {
        installation.Write("content/texts/links.txt", "12443\t{house}/pages/privacy");
        installation.Write("content/pages/privacy.txt", "Privacy\nNothing <leaves>.");
        installation.Start();
        List<string> opened = [];
        Device.Browser = opened.Add;
        foreach (
            var link in (string[])
                [
                    "https://host.invalid/",
                    "mailto:a@host.invalid",
                    "file:///bin/sh",
                    Utility.ZibUtility.GetSystemMsg(12443),
                ]
        )
            Device.OpenUrl(link);

        // Assert.Single fails unless just one of the four links got through to the browser, and
        // that one is the house's own.
        Assert.Contains("<p>Nothing &lt;leaves&gt;.</p>", Done(Http.Get(Assert.Single(opened))).Text);
        // The encoded slashes would lead from the pages to texts/links.txt, which exists, so the
        // 404 is not for want of a file.
        Assert.Equal(404, Done(Http.Get(installation.Server.Address + "/pages/..%2Ftexts%2Flinks")).StatusCode);
        Assert.Contains("not our server", Done(Http.PostForm("http://host.invalid/", [])).Error);
    }

    [Fact]
    public void Each_form_that_is_posted_becomes_one_line_until_the_file_is_full()
    {
        var file = installation.Server.Website.FormsFile = installation.Stored("forms.txt");
        foreach (var answer in (string[])["好", "two\nlines"])
            Assert.Null(
                Done(Http.PostForm(installation.Server.Address + "/forms/survey", [new("entry.1", answer)])).Error
            );
        // A line break in an answer is stored as %0A, which keeps a post on one line.
        Assert.Equal(["survey\tentry.1=%E5%A5%BD", "survey\tentry.1=two%0Alines"], File.ReadAllLines(file));

        File.AppendAllText(file, new('x', Website.MostWritten));
        Assert.NotNull(
            Done(Http.PostForm(installation.Server.Address + "/forms/survey", [new("entry.1", "more")])).Error
        );
        // Two answers and the row of x make three lines; the refused post has added nothing.
        Assert.Equal(3, File.ReadAllLines(file).Length);
    }

    private static HttpCall Done(HttpCall call)
    {
        Patience.Await(() => call.Done, $"the end of {call.Url}");
        return call;
    }
}
