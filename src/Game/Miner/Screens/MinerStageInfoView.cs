namespace Qel.Miner;

/// <summary>A station's screen, where the window has no room to keep it beside the shaft.</summary>
sealed class MinerStageInfoView() : SideView("")
{
    [Inject] readonly MineDesk desk = null!;

    MinerStagePage Page => field ??= new(desk);

    public void Show(MinerStage stage)
    {
        Page.Stage = stage;
        Title = stage.DisplayName;
        Show();
    }

    protected override void OnInit() => Hold(Page);
}

/// <summary>A wooden frame beside the shaft.</summary>
abstract class SidePanel : Element
{
    protected SidePanel()
    {
        IsSolid = true;
        Fill(this, Body.On(Theme.Paper, 24, 27)).On(Theme.Frame, 16, 20);
    }

    protected Rows Body { get; } = new() { Gap = 21 };
    protected override bool KeepsButtons => true;
}

/// <summary>A station's screen in a wide window, where it stays, with a tab for each station.</summary>
sealed class MinerStationPanel : SidePanel
{
    readonly MinerStagePage page;
    readonly Label title = Heading("").Sized(46).Middle();
    readonly Button[] tabs;

    public MinerStationPanel(MineDesk desk)
    {
        page = new(desk) { HasRoomBelow = true };
        tabs = [.. desk.Mine.Stages.Select(stage => Tab(stage, desk))];
        Fill(Body, Fill(new Grid(tabs.Length) { Gap = 6 }, [.. tabs]), title, page);
        Show(page.Stage);
    }

    public void Show(MinerStage stage)
    {
        page.Stage = stage;
        title.Text = stage.DisplayName;
        title.Bump(0.08f);
        for (int index = 0; index < tabs.Length; index++) tabs[index].Background = index == stage.Index ? Theme.TabOn : Theme.TabOff;
    }

    static Button Tab(MinerStage stage, MineDesk desk)
    {
        var tab = new Button { Clicked = () => desk.PointOut(stage), Height = 84, Padding = new(9, 12) };
        return Fill(tab, new Image(Icons.Get(stage.Icon)), new Badge(() => stage.CanUpgrade || stage.CanUnlock ? 1 : 0, hasNumber: false));
    }
}
