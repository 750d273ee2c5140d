using Qel.Data;
using Qel.Production;

namespace Qel.Gacha;

/// <summary>What the player lacks for an elder's next step, and the gems that would make up for it.</summary>
readonly record struct Shortfall(ElderConfigData Elder, int Cards, float Gold = 0)
{
    public float Gems => MathF.Max(IsNone ? 0 : 1, MathF.Floor(Elder.GemPrice * Cards + Gold * GameDefine.ELIXIR_PRICE));
    public bool IsNone => Cards == 0 && Gold == 0;
}

/// <summary>Raises elders for cards and gold, sells what is missing, and answers stages that ask for their elder.</summary>
sealed class ElderCouncil : Component
{
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ElderConfig elders = null!;
    [Inject] readonly WorldConfig worlds = null!;
    [Inject] readonly PrestigeConfig stars = null!;
    [Inject] readonly Tables tables = null!;
    [Inject] readonly ViewManager views = null!;

    protected override void Wake()
    {
        Listen<ElderRequested>(asked => views.Get<UpgradeElderView>().Open(elders.GetElderConfigDataFromStage(asked.Stage)!));
        Listen<ElderCardsMissing>(asked => views.Get<PopupPreviewElderView>().Open(elders.GetElderConfigDataFromStage(asked.Stage)!, asked.Needed));
    }

    /// <summary>The elders of the map where the player is. Events of one kind take turns with their maps, and each has its own.</summary>
    public IEnumerable<ElderConfigData> Members =>
        from elder in elders.Collection
        where elder.TargetMapType == userData.CurrentMapType
        where elder.TargetMapType != MapType.Event || HasStage(userData.CurrentWorld, elder)
        select elder;

    /// <summary>All <see cref="Members"/>, under the name of the first world that has their stages.</summary>
    public IEnumerable<(string World, ElderConfigData[] Elders)> MembersByWorld =>
        from elder in Members
        group elder by HomeOf(elder) into clan
        orderby clan.Key
        select (worlds.GetDisplayName(clan.Key), clan.ToArray());

    int HomeOf(ElderConfigData elder) => elder.TargetMapType == MapType.Normal
        ? Enumerable.Range(0, worlds.TotalWorld).FirstOrDefault(world => HasStage(world, elder))
        : userData.CurrentWorld;

    bool HasStage(int world, ElderConfigData elder) =>
        tables.Read<StageSitesConfig>(worlds.GetSceneName(world)).Sites.ContainsKey(elder.StageType);

    /// <summary>
    /// Where his place first asks for a level of him: here, else on the islands to come, else on those before, and there perhaps only with more
    /// stars. Null for the levels that only weapons are for.
    /// </summary>
    public string? WhereItCounts(ElderConfigData elder, int level)
    {
        if (elder.TargetMapType == MapType.Event) return "here";
        int here = userData.CurrentWorld;
        int[] islands = [.. Enumerable.Range(0, worlds.TotalWorld).OrderBy(world => (world < here, world))];
        foreach (int world in islands)
            if (level <= HighestAskedFor(world, elder, userData.GetCurrentPrestigeConfig(world))) return NameOf(world);
        foreach (int world in islands)
            for (int star = 1; star <= stars.GetConfig(world)?.MaxStars; star++)
                if (level <= HighestAskedFor(world, elder, userData.GetPrestigeConfig(world, star))) return $"{NameOf(world)}, after star {star}";
        return null;

        string NameOf(int world) => world == here ? "here" : $"on island {world + 1}";
    }

    int HighestAskedFor(int world, ElderConfigData elder, PrestigeLevelConfig star) =>
        tables.Read<ProductionStageConfig>(worlds.GetSceneName(world)).Dict.GetValueOrDefault(elder.StageType) is { MaxElderLevel: > 0 and var highest }
            ? highest + star.TokenLevelIncrease
            : 0;

    public Shortfall ShortfallOf(ElderConfigData elder)
    {
        int next = userData.GetElderLevel(elder.Id) + 1;
        int cards = elder.GetRequiredCardToUpgrade(next) - userData.GetElderCardCount(elder.Id);
        return new(elder, Math.Max(0, cards), (float)Math.Max(0, elder.GetRequiredGoldToUpgrade(next) - userData.Gold));
    }

    /// <summary>Raises an elder by a level. The first step lets him join.</summary>
    public bool Upgrade(ElderConfigData elder)
    {
        if (!userData.CanUpgradeElder(elder)) return false;
        int next = userData.GetElderLevel(elder.Id) + 1;
        userData.UpgradeElder(elder.Id, next);
        userData.ChangeResource(CurrencyType.Gold, -elder.GetRequiredGoldToUpgrade(next), $"UpgradeOrcElder_{elder.Name}");
        userData.RemoveElderCard(elder.Id, elder.GetRequiredCardToUpgrade(next));
        userData.SaveNow();
        return true;
    }

    /// <param name="occasion">What reports call it, before the elder's name.</param>
    public bool Buy(Shortfall missing, string occasion)
    {
        if (userData.Gem < missing.Gems) return false;
        string source = $"{occasion}_{missing.Elder.Name}";
        userData.ChangeResource(CurrencyType.Gem, -missing.Gems, source);
        if (missing.Cards > 0) userData.GiveElderCards(missing.Elder.Id, missing.Cards, TokenChangeSource.Gem);
        if (missing.Gold > 0) userData.ChangeResource(CurrencyType.Gold, missing.Gold, source);
        userData.SaveNow();
        return true;
    }
}
