namespace Rate.StorePath;

/// <summary>Makes the link to an app's page in a store. The house's website stands in for every store.</summary>
public interface IStorePath
{
    /// <param name="iVersoin">Of the device's system.</param>
    string GetStorePath(string sAppID, int iVersoin);
}

public sealed class GooglePlayPath : IStorePath
{
    public string GetStorePath(string sAppID, int iVersoin) => $"{PathMgr.ServerAddress}/pages/store?id={sAppID}";
}

/// <summary>This store's page of reviews has another address in each generation of the system.</summary>
public sealed class APPStorePath : IStorePath
{
    public string GetStorePath(string sAppID, int iVersoin) =>
        $"{PathMgr.ServerAddress}/pages/store?id={sAppID}&"
        + iVersoin switch
        {
            > 8 => "action=write-review",
            8 => "view=reviews",
            _ => "view=old-reviews",
        };
}
