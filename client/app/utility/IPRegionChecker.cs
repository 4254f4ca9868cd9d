using System.Collections;
using System.Text.Json;
using Engine;

namespace Utility;

/// <summary>
/// Finds out once where in the world the player is, from the address of the connection. A second service fills the gaps
/// that the first one leaves.
/// </summary>
public sealed class IPRegionChecker : Component
{
    private RegionData regionData = new("", "", "", "");
    private Action<RegionData>? onGetRegionFinished;
    private bool hasGetRegionFinished;

    public readonly record struct RegionData(string ip, string country, string countryCode, string region)
    {
        public bool IsRegionDataValid => ip.Length > 0 && country.Length > 0 && region.Length > 0;
    }

    /// <summary>The two services; each answers at "/json/".</summary>
    public static string freegeoipURL { get; set; } = "";

    public static string extremeIpLookupURL { get; set; } = "";

    /// <summary>Calls back at once when the answer is there, else when it comes. Only the last caller is remembered.</summary>
    public void GetRegionDataAsync(Action<RegionData> onGetRegionFinished)
    {
        this.onGetRegionFinished = onGetRegionFinished;
        if (hasGetRegionFinished)
            onGetRegionFinished(regionData);
    }

    /// <summary>Fills what is missing in the target.</summary>
    public static RegionData MergeRegionDatas(RegionData from, RegionData target)
    {
        var country = FirstOf(target.country, from.country);
        if (country.Length == 0)
        {
            country = target.countryCode;
            Log.Warn(country.Length > 0 ? $"無法取得國家名稱，以國家代碼{country}代替" : "完全無法取得國家名稱和代碼");
        }
        var merged = target with
        {
            ip = FirstOf(target.ip, from.ip),
            country = country,
            region = FirstOf(target.region, from.region),
        };
        if (merged.ip.Length == 0)
            Log.Warn("兩個網站都無法取得IP");
        if (merged.region.Length == 0)
            Log.Warn("兩個網站都無法取得區域名稱");
        return merged;
    }

    protected override void OnStart() => Run(FindRegion());

    private IEnumerator FindRegion()
    {
        var first = Http.Get(freegeoipURL + "/json/");
        yield return Wait.For(() => first.Done);
        if (first.Error == null)
        {
            var reply = Read(first);
            regionData = new(reply("ip"), reply("country_name"), reply("country_code"), reply("region_name"));
        }
        // without a connection the second service can't be asked either
        var answered = first.Error == null || first.StatusCode != 0;
        if (first.Error != null)
            Log.Warn($"{(answered ? "第一個網站" : "因網路問題而")}無法取得所在地區：{first.Error}");
        if (answered && !regionData.IsRegionDataValid)
            yield return AskSecondService();
        hasGetRegionFinished = true;
        onGetRegionFinished?.Invoke(regionData);
    }

    private IEnumerator AskSecondService()
    {
        var second = Http.Get(extremeIpLookupURL + "/json/");
        yield return Wait.For(() => second.Done);
        var reply = Read(second);
        if (reply("status") == "success")
            regionData = MergeRegionDatas(new(reply("query"), reply("country"), "", reply("region")), regionData);
        else
            Log.Warn($"第二個網站無法取得所在地區：{second.Error}{reply("message")}");
    }

    /// <summary>Reads members of the answer; what is missing, or is no text, counts as empty.</summary>
    private static Func<string, string> Read(HttpCall call)
    {
        try
        {
            var members = JsonDocument.Parse(call.Bytes).RootElement;
            return name =>
                members.ValueKind == JsonValueKind.Object
                && members.TryGetProperty(name, out var member)
                && member.ValueKind == JsonValueKind.String
                    ? member.GetString()!
                    : "";
        }
        catch (JsonException)
        {
            return _ => "";
        }
    }

    private static string FirstOf(string first, string second) => first.Length > 0 ? first : second;
}
