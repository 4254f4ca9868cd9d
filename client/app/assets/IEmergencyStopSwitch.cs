/// <summary>Something under way that can be stopped from outside.</summary>
public interface IEmergencyStopSwitch
{
    void stopDownload();
}
