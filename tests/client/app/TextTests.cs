/*
 * Checks the text helpers: message tables by number, recognition of server messages, short
 * numbers, stop words and mail addresses. ZibUtility keeps its tables in static state, so Load
 * replaces both, the player's texts and the server's, and Dispose empties them for the next test.
 * A server text is looked up in the server's table for its number, and that number then leads to
 * the player's text.
 */
using Utility;

namespace Tests.Client;

public sealed class TextTests : IDisposable
{
    public TextTests() => Load("1\tone\n");

    public void Dispose() => Load("");

    [Fact]
    public void A_table_takes_the_first_well_formed_line_of_each_number()
    {
        Load("\uFEFF\uFEFF12\tfirst\r\n12\tsecond\n 13 \ttwo\\nlines\n14\ta\tb\n15\t\nx\ty\n");
        Assert.Equal("first", ZibUtility.GetSystemMsg(12));
        Assert.Equal("two\nlines", ZibUtility.GetSystemMsg(13));
        Assert.Equal("JUX System Message Error:", ZibUtility.GetSystemMsg(14));
        Assert.Equal("JUX System Message Error:", ZibUtility.GetSystemMsg(15));
    }

    [Fact]
    public void What_the_server_says_is_recognised_by_its_own_table()
    {
        Load("7\t您好\n259001\t換行\n");
        // Both 5 and 7 say "hello", but only 7 has a text for the player, so that one is taken. A
        // # in this table stands for a line break: "a\r\nb" is recognised, while a literal "a#b"
        // comes back unchanged.
        ZibUtility.initSystemMsgs("5\thello\n7\thello\n258999\ta#b\n259001\ta#b\n");
        Assert.Equal("您好", ZibUtility.GetSystemMsg("hello"));
        Assert.Equal("換行", ZibUtility.GetSystemMsg("a\r\nb"));
        Assert.Equal("a#b", ZibUtility.GetSystemMsg("a#b"));
        Assert.Equal("", ZibUtility.GetSystemMsg((string?)null));
    }

    /// <summary>
    /// string.Format throws on {1} with a single argument and on a lone brace, and then the text
    /// must be shown as it stands.
    /// </summary>
    [Theory]
    [InlineData("wait {0} s", "wait 5 s")]
    [InlineData("wait {1} {", "wait {1} {")]
    public void A_broken_place_in_a_downloaded_text_costs_no_screen(string text, string shown)
    {
        Load($"9\t{text}\n");
        Assert.Equal(shown, ZibUtility.GetSystemMsg(9, 5));
    }

    [Fact]
    public void Games_for_the_tutorial_and_the_carousel_skip_what_they_cannot_read()
    {
        Load("90\t3, 7,x,12\n21243\tnone\n2068\tpirates\n");
        ZibUtility.InitTutorialGamesList();
        Assert.Equal([3, 7, 12], ZibUtility.TutorialGamesList);
        // Game 68 is found under 2068 and game 0 under 21243, while a game without a text gives an
        // empty name and not the error message.
        Assert.Equal(
            ("none", "pirates", ""),
            (ZibUtility.GetGameName(0), ZibUtility.GetGameName(68), ZibUtility.GetGameName(1000))
        );
        // Number and word are split at the double underscore and what follows the word is dropped,
        // so the first line gives "word" for 5.
        ZibUtility.initCarouel("a\t5__word__more\nb\t__none\nc\t6__\n");
        Assert.Equal(("word", ""), (ZibUtility.getCarouelMsg(5), ZibUtility.getCarouelMsg(6)));
    }

    /// <summary>
    /// The plain form cuts off and the other rounds to two decimals, so 1999999 gives 1M and 2M,
    /// and 999999 gives 999K and 1000K without moving up to M.
    /// </summary>
    [Theory]
    [InlineData(999, "999", "999")]
    [InlineData(1500, "1K", "1.5K")]
    [InlineData(999999, "999K", "1000K")]
    [InlineData(1234567, "1M", "1.23M")]
    [InlineData(1999999, "1M", "2M")]
    [InlineData(-5000, "-5000", "-5000")]
    public void Large_numbers_are_shortened(long number, string plain, string withDecimals)
    {
        Assert.Equal(plain, ZibUtility.ConvertNumberToShortString(number, false));
        Assert.Equal(withDecimals, ZibUtility.ConvertNumberToShortString(number, true));
    }

    /// <summary>
    /// Matching ignores case and the first letter stays as typed. The "ab" inside "abc" is no whole
    /// word, so that text is untouched and the result is false.
    /// </summary>
    [Theory]
    [InlineData("Ab,ab", "ab", "A*,a*")]
    [InlineData("You are BAD", "bad", "You are B**")]
    [InlineData("abc", "ab", "abc")]
    public void Stop_words_are_masked_as_whole_words(string text, string word, string masked)
    {
        Assert.Equal(text != masked, ZibUtility.CheckStopTalkInfo(word, ref text));
        Assert.Equal(masked, text);
    }

    /// <summary>
    /// The last address ends in a line break, which a pattern closed by $ would let through in
    /// .NET.
    /// </summary>
    [Theory]
    [InlineData("first.last@ab.com", true)]
    [InlineData("\"a b\"@ab.com", true)]
    [InlineData("a@[127.0.0.1]", true)]
    [InlineData("a..b@ab.com", false)]
    [InlineData("a.@ab.com", false)]
    [InlineData("a@b.com", false)]
    [InlineData("a@ab.c", false)]
    [InlineData("a@ab.com\n", false)]
    public void Mail_addresses(string address, bool valid) =>
        Assert.Equal(valid, EmailAddressFormatChecker.IsValidEmail(address));

    /// <summary>
    /// Text 197 is put before the name on a line of its own. For 12 the notice itself is
    /// recognised, and its name or number fills {0} of text 25445 or 25431. Number 220 has no text,
    /// so the notice passes unchanged.
    /// </summary>
    [Theory]
    [InlineData(197, "-A", "lock\nA")]
    [InlineData(220, "A", "A")]
    [InlineData(12, "【Bar】即將關閉", "12:Bar closes")]
    [InlineData(12, "30秒後才可換頻", "12:wait 30")]
    public void Notices_of_the_server_are_put_into_the_players_words(int id, string text, string shown)
    {
        Load("12\t12:\n197\tlock\n25445\t{0} closes\n25431\twait {0}\n");
        Assert.Equal(shown, ServerText.Translate(id, text));
    }

    private static void Load(string texts)
    {
        ZibUtility.initJuxSystem(texts);
        ZibUtility.initSystemMsgs("");
    }
}
