using Qel.App;
using Qel.Data;

namespace Qel.Beanstalk;

/// <summary>Shows where a reward goes: to its purse, and beans into the pig as well while it has room.</summary>
sealed class BeanEffects : Component
{
    const int BeansForThePig = 4;
    [Inject] readonly UserData userData = null!;
    [Inject] readonly ResourcesBar purses = null!;
    [Inject] readonly FloatingTextEffectManager texts = null!;
    [Inject] readonly SpriteUtil sprites = null!;
    [Inject] readonly Layers layers = null!;
    [Inject] readonly AudioManager audio = null!;

    public void Show(RewardData reward, Vector2 from, bool feedsPig = true)
    {
        audio.PlaySFX("Coin", 0.7f);
        texts.SpawnRewardTextEffect(from, sprites.GetReward(reward).Icon, reward.Amount);
        if (reward.Currency is { } currency and not CurrencyType.Ticket) purses.PlayGainResourceEffect(from, reward.Amount, currency);
        if (!BeanHarvest.IsBeans(reward)) return;
        purses.PlayGainResourceEffect(from, reward.Amount, CurrencyType.BeanstalkNormalFruit);
        if (feedsPig && userData.GetBeanstalkPiggyState() != BeanstalkPiggyState.Max && layers.Hud.Find(HudRank.BeanstalkPig.Id) is { } pig)
            layers.Effects.Fly(Icons.Get("bean"), BeansForThePig, from, pig, each: () => pig.Bump(0.1f));
    }
}
