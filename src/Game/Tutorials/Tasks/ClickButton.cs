using Qel.Data;
using Qel.Features;
using Qel.Gacha;

namespace Qel.Tutorials;

/// <summary>Points at a button until it is pressed. Where it is one of many, at the side or on a page, all else is dark.</summary>
class ClickButton(string elementId, string? prompt = null) : ElementTask(elementId, prompt)
{
    readonly Shine shine = new() { Every = 1.6f };

    public bool SetShine { get; init; }

    protected override string? Obstacle => Target switch
    {
        null => base.Obstacle,
        not Button => $"Element with id {Target.Name} is not a button",
        Button { IsEnabled: false } => $"Element with id {Target.Name} is off",
        _ => IsWithinReach(Target) ? null : $"Element with id {Target.Name} is covered",
    };

    bool IsWithinReach(Element target) => Game.Screen.Root.FindAt(target.CenterOnScreen)?.IsShownIn(target) == true;

    protected override void Start()
    {
        var pointer = Game.Screen.Pointer;
        pointer.Clicked += Hear;
        Keep(Disposable.Create(() => pointer.Clicked -= Hear));
        Undo(() => shine.Parent?.Children.Remove(shine));
    }

    void Hear(Element clicked)
    {
        if (clicked != Target || clicked is not Button { IsEnabled: true }) return;
        tutorialView.Block.Return(clicked); // a second click in this frame could take back the first
        Complete();
    }

    protected override void Show(Element target)
    {
        if (target is FeatureButton || Around<PageView>(target) != null) Darken();
        if (SetShine && shine.Parent == null) target.Children.Add(shine);
        if (IsWithinReach(target)) tutorialView.Hand.SetHand(target.CenterOnScreen, clearance: MathF.Min(70, 0.3f * target.Area.Height));
        else BringBack(target);
    }

    /// <summary>A drag that begins on it may have scrolled it out of sight.</summary>
    void BringBack(Element target)
    {
        tutorialView.Hand.ResetHand();
        if (Game.Screen.Pointer.Dragged == null) Around<ScrollView>(target)?.Reveal(target);
    }
}

/// <summary>The button in the forge's codex that orders a weapon.</summary>
sealed class ClickCodex(ResourceType weaponType, string? prompt = null) : ClickButton(CodexItemController.ForgeId(weaponType), prompt);

/// <summary>The button that lets the elder on the screen join.</summary>
sealed class ClickUnlockElderCard(string? prompt = null) : ClickButton(UpgradeElderView.UpgradeId, prompt);

/// <summary>Gives names to a boat's chooser and to one of its choices, for the tasks that follow.</summary>
sealed class SetupTradingDockItemButtons(int itemIndex, ResourceType targetResource) : TutorialTask(Manner.Passing)
{
    public const string TUTORIAL_ELEMENT_1 = "Temp/TradingRewardInfo", TUTORIAL_ELEMENT_2 = "Temp/TargetResource";

    protected override void Start()
    {
        Flow.Aliases[TUTORIAL_ELEMENT_1] = TradingRewardInfo.OpenId(itemIndex);
        Flow.Aliases[TUTORIAL_ELEMENT_2] = TradingRewardInfo.ChoiceId(itemIndex, targetResource);
    }
}

/// <summary>Shows the guide to the pier until it is closed.</summary>
sealed class TradingDockGuide(string text) : TutorialTask(Manner.Leading)
{
    const float ReadingTime = 2.5f;

    public override string?[] Texts => [text];
    protected override void Start()
    {
        Darken();
        tutorialView.TradingDockGuide.Show(TextOf(text).Text);
        audio.PlaySFX("Boat", 0.5f);
    }

    protected override void Update()
    {
        var guide = tutorialView.TradingDockGuide;
        if (!guide.IsVisible) Complete();
        else if (Age > ReadingTime) tutorialView.Hand.SetHand(guide.CloseButton.CenterOnScreen, clearance: 30);
    }
}
