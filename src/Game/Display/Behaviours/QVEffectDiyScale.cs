namespace Game;

/// <summary>Fits parts of an effect to a distance: how far particles fly, how long a beam is.</summary>
public class QVEffectDiyScale : Component
{
    [Stored] public QVEffectDiyScaleData[] diyDatas = [];
    [Stored] public float mDis;

    /// <summary>Sets every listed property to its factor times <paramref name="company"/> plus its first value.</summary>
    public void UpdataScale(float company)
    {
        foreach (var data in diyDatas)
            data.Apply(company);
    }

    protected override void OnStart() => UpdataScale(mDis);
}
