using Qel.Data;

namespace Qel.Production;

/// <summary>The player wants to see the elder of a stage.</summary>
readonly record struct ElderRequested(StageType Stage);

/// <summary>The player wants a stage to evolve, which takes more cards of its elder than he has.</summary>
readonly record struct ElderCardsMissing(StageType Stage, int Needed);

/// <summary>What a stage tells of its elder.</summary>
/// <param name="Level">0 before he has joined.</param>
/// <param name="IsOpen">The player has come far enough for elders.</param>
sealed record ElderFacts(ElderConfigData Elder, int Level, bool IsOpen, bool CanUpgrade);

/// <summary>The elder of a stage on its screen. It leads to his own.</summary>
sealed class ElderSlot : Button
{
    public const string Id = "ElderSlot";

    public ElderSlot(ElderFacts facts, float size = 150)
    {
        var (elder, level, isOpen, canUpgrade) = facts;
        var picture = new Image(Icons.Get(elder.Icon)) { Grey = level > 0 ? 0 : 0.85f };
        var chip = Overlay(Small($"Lv. {level}").Middle()).On(Theme.Chip, 12, 3).At(Align.Center, Align.End).WithMargin(0, 0, 0, -12);
        Fill(this,
            Overlay(picture).On(RewardCell.BoxOf(elder.Rarity), 6, 9),
            chip.If(level > 0 && elder.CanRise),
            Icon("lock", 54).At(Align.End, Align.End).If(!isOpen),
            new Badge(() => isOpen && canUpgrade ? 1 : 0, hasNumber: false));
        this.Wide(size).High(size).CenteredVertically().WithId(Id).OnlyIf(() => isOpen, $"Elders come at level {GameDefine.ELDER_ACTIVATION_LEVEL}.");
        Clicked = () => Publish(new ElderRequested(elder.StageType));
    }
}
