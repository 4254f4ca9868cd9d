namespace Communication;

/// <summary>The receiver of one service's payloads. Everything is called on the main thread.</summary>
public abstract class ServiceUser
{
    public Service? myService;

    /// <summary>
    /// False when the payload was not taken, which is always so during a reconnect: see
    /// <see cref="KeepingServiceUser"/> for requests that must not be lost.
    /// </summary>
    public virtual bool send(byte[] bytes) => myService?.send(bytes) ?? false;

    /// <summary>The mission service has taken over and sent its first packet.</summary>
    public virtual void OnGetServiceFirstPackage() { }

    public abstract void receive(byte[] bytes);

    /// <summary>A payload from another player of a group on this service.</summary>
    public abstract void receiveGroup(byte[] bytes, ServiceGroup? group, ServiceOuterPlayer player);

    public abstract void tick();

    /// <summary>The service is no longer bound to this receiver.</summary>
    public abstract void distroiedACK(string reason);

    /// <summary>An attempt to reconnect has begun; there may be several before <see cref="endReconnect"/>.</summary>
    public abstract void startReconnect();

    /// <summary>Every service has been restored. The line takes new payloads from the next network step on.</summary>
    public abstract void endReconnect();

    /// <summary>Once per frame.</summary>
    public abstract void graphicThreadTick();
}
