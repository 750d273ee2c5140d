using System.Numerics;
using Engine.Core;

namespace Engine.Tools;

public static class Steps
{
    /// <summary>A share of the way to a goal, but always some way, so that a counter of whole numbers arrives.</summary>
    [Unused]
    public static T LerpTo<T>(T from, T goal, float share) where T : INumber<T>
    {
        var step = T.CreateTruncating(double.CreateChecked(goal - from) * share);
        return from + (!T.IsZero(step) ? step : goal < from ? -T.One : T.One);
    }
}
