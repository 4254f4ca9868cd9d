using EdgeRuns;

namespace Game246;

public sealed class Croupier : EdgeRunsCroupier;
