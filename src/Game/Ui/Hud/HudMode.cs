namespace Qel.Ui;

/// <summary>What the HUD lies over. The views of the beanstalk and the mine set it while they are open.</summary>
[Flags]
enum HudMode
{
    None = 0,
    World = 1,
    Beanstalk = 2,
    Mine = 4,
}
