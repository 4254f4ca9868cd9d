/*
 * Plays both the rightful player and a stranger through one World, whose client is replaced at
 * each login. LogIn tries a key under an account type and returns the id it opened; Bind sends a
 * token and a secret, parted by a tab, and returns the raw answer, whose third byte is 0 on
 * refusal. The victim is read straight from the house's accounts for comparison.
 */
using System.Text;

namespace Tests.House;

/// <summary>A client of somebody else's making tries to get at a bound account.</summary>
public sealed class IntruderTests : IDisposable
{
    private const byte BySecret = 4;
    private const byte ByToken = 2;
    private const string Token = "the victim's token";

    private readonly World world = new();

    [Fact]
    public void Only_the_token_and_the_new_secret_open_a_bound_account()
    {
        world.UntilClientStands();
        // Taken before the binding, which hands out another secret and makes this one worthless.
        var (victim, guestSecret) = (world.House.Accounts.All.Single(), world.Client.Secret);
        var newSecret = new Communication.封包解析(Bind($"{Token}\t{guestSecret}"), 3).Get_String_含長度();
        // Even the valid new secret can't bind a second token to a bound account.
        Assert.Equal(0, Bind($"a second token\t{newSecret}")[2]);

        // Eight keys under three types make 24 logins, stored digests included. The two good keys
        // come last, so they also show that the failures haven't shut the victim out.
        string[] known = [guestSecret, "a second token", "", victim.UserId, victim.Name, victim.SocialId];
        foreach (var key in (string[])[.. known, victim.TokenDigest, victim.SecretDigest])
        foreach (var type in (byte[])[BySecret, ByToken, 0])
            Assert.NotEqual(victim.UserId, LogIn(type, key));
        Assert.Equal(victim.UserId, LogIn(BySecret, newSecret));
        Assert.Equal(victim.UserId, LogIn(ByToken, Token));
    }

    [Fact]
    public void A_binding_needs_the_login_and_the_secret_of_the_same_account()
    {
        world.UntilClientStands();
        var (victim, hisSecret) = (world.House.Accounts.All.Single(), world.Client.Secret);

        LogIn(BySecret, "no account has this");
        // Offered without a login. No answer is expected, so the test takes 50 steps instead of
        // waiting; the check over all accounts at the end shows that nothing was bound.
        world.Client.Main.Offer([0, 241, .. Encoding.Unicode.GetBytes($"mine\t{hisSecret}")]);
        for (var i = 0; i < 50; i++)
            world.Step();

        LogIn(BySecret, "");
        world.UntilClientStands();
        var own = world.Client.Secret;
        foreach (var keys in (string[])[$"mine\t{hisSecret}", $"mine\t{victim.UserId}", $"{hisSecret}\t{own}", ""])
            Assert.Equal(0, Bind(keys)[2]);
        Assert.All(world.House.Accounts.All, account => Assert.Equal("", account.SocialId));
        Assert.Equal(victim.UserId, LogIn(BySecret, hisSecret));
    }

    public void Dispose() => world.Dispose();

    /// <summary>The id of the account that the key opens; empty when it is refused.</summary>
    private string LogIn(byte type, string key)
    {
        // The old client goes first, as World disposes just the one it holds.
        world.Client.Dispose();
        world.Client = new(world.Clock, $"127.0.0.1:{world.Line.Port}") { AccountType = type, Secret = key };
        world.Until(() => world.Client.Main.Received.Exists(reply => reply is [0, 2 or 4, ..]), "the verdict");
        return world.Client.UserId;
    }

    /// <summary>
    /// Needs a client that is logged in, or Until never ends well. The list is cleared first, so an
    /// earlier answer isn't taken for this one.
    /// </summary>
    private byte[] Bind(string keys)
    {
        var replies = world.Client.Main.Received;
        replies.Clear();
        world.Client.Main.Offer([0, 241, .. Encoding.Unicode.GetBytes(keys)]);
        world.Until(() => replies.Exists(reply => reply is [0, 241, ..]), "the answer");
        return replies.Find(reply => reply is [0, 241, ..])!;
    }
}
