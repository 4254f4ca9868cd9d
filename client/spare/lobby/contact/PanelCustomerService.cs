using Engine;

namespace Lobby;

/// <summary>The place of the customer service.</summary>
public sealed class PanelCustomerService : Component;
