/// <summary>The same for light that runs across in waves.</summary>
public class BlastCtrl_Pan : BlastCtrl;
