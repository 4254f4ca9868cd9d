namespace Communication;

/// <summary>
/// The owner of a connection. Everything is called on the main thread, except <see cref="OnExitGame"/>, which may come
/// on the network thread.
/// </summary>
public abstract class MainControler
{
    public int testCode;

    /// <summary>The connection has ended; the reason is a text for the player.</summary>
    public abstract void terminatedAck(string reason);

    /// <summary>The handshake has succeeded: time to add services.</summary>
    public abstract void connectionAck();

    /// <summary>The server refused to let the client join this service.</summary>
    public abstract void OnConnectServiceFail(int serviceId);

    /// <summary>The server put the client out of this service.</summary>
    public abstract void OnDisConnectService(int serviceId);

    /// <summary>The connection gave up; <see cref="terminatedAck"/> follows on the main thread.</summary>
    public abstract void OnExitGame();

    public abstract void OnStartReConnect();

    /// <summary>The reconnect has ended: every service stands again, or the connection gave up.</summary>
    public abstract void OnCanceReConnect();

    /// <summary>A service was added, the mission service that takes over from the login service included.</summary>
    public abstract void OnAddServerSucess(int serviceId);

    public abstract void OnRemoveServer(int serviceId);

    /// <summary>A payload of this service has been delivered.</summary>
    public abstract void OnGetPackage(int serviceId);
}
