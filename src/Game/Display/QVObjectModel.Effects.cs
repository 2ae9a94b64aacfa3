using System.Collections;

namespace Game;

/// <summary>Effects around the body: the ring of a selection, the aura of an awakened creature, and fading away.</summary>
public partial class QVObjectModel
{
    private const int FadeSteps = 100;
    private const float AwakeDelay = 0.5f;

    private QVG3dEffect? mSelectEffect;
    private QVG3dEffect? awakeEffect;
    private uint nAwakeEffectId;
    private bool isAuraReady;

    /// <summary>Fades the whole look away, a little each frame. It stays, unseen.</summary>
    public void FadeOut() => CoroutineManager.StartCoroutine(FadeSteadily());

    private IEnumerator FadeSteadily()
    {
        for (var i = 0; i < FadeSteps; i++)
        {
            Carrier?.FadeOut(1f / FadeSteps);
            yield return null;
        }
    }

    private void Hang(ESkeleton point, SceneObject? go, Vector3 position, Vector3 rotation)
    {
        var holder = m_syncSkeleton.Contains(point) ? Carrier : m_MainModel;
        holder?.AttachGameObject(point, go, position, rotation);
    }

    private void onSelect(uint effectId, bool isSelected)
    {
        if (m_MainModel is null)
            return;
        if (!isSelected)
        {
            mSelectEffect?.Visible = false;
            return;
        }
        if (mSelectEffect is { bPlayOver: false })
            mSelectEffect.RefreshDynObject(effectId);
        else
            mSelectEffect = new QVG3dEffect(effectId);
        mSelectEffect.Visible = true;
        Hang(ESkeleton.eMainObject, mSelectEffect.m_gameObject, Vector3.Zero, Vector3.Zero);
    }

    /// <summary>Shows the aura that a creature has earned, as the scripts know it.</summary>
    private void onAwakeEffect(uint creatureId)
    {
        if (creatureId == 0 || m_MainModel is not { } body)
            return;
        var (step, effectId, scale) = (0, 0u, 1f);
        if (LuaHook.Call("EudemonModel.GetAwakeStep", creatureId) is [{ } first, { } second, { } third, ..])
            (step, effectId, scale) = (Convert.ToInt32(first), Convert.ToUInt32(second), Convert.ToSingle(third));
        if (step <= 0)
            effectId = 0;
        if (effectId != nAwakeEffectId)
        {
            awakeEffect?.Destroy(true);
            (awakeEffect, nAwakeEffectId, isAuraReady) = (null, effectId, false);
            if (effectId != 0)
            {
                awakeEffect = new QVG3dEffect(effectId);
                body.AttachGameObject(ESkeleton.eMainObject, awakeEffect.m_gameObject, new Vector3(0, 0.02f, 0), Vector3.Zero);
                CoroutineManager.StartCoroutine(ShowSoon(awakeEffect));
            }
            ShowAura();
            ShowProjection();
        }
        if (awakeEffect?.m_gameObject.Alive()?.GetOrAddComponent<EffectScale>() is not { } size)
            return;
        (size.ScalesObject, size.Scale) = (true, scale);
        awakeEffect.Scale = Vector3.One * scale;
    }

    /// <summary>They go with the body, and come back with the next one.</summary>
    private void RemoveRings()
    {
        // A ring whose time was over doesn't.
        if (mSelectEffect is not { bPlayOver: false })
            mEModelEvents.Remove(EModelEvent.evtSelect);
        mSelectEffect?.Destroy(true);
        awakeEffect?.Destroy(true);
        (mSelectEffect, awakeEffect, nAwakeEffectId) = (null, null, 0);
    }

    private IEnumerator ShowSoon(QVG3dEffect aura)
    {
        yield return Wait.Seconds(AwakeDelay);
        if (aura != awakeEffect)
            yield break;
        isAuraReady = true;
        ShowAura();
    }

    private void ShowAura() => awakeEffect?.Visible = isAuraReady && IsBodyShown;

    /// <summary>The shadow on the ground is the mount's while one carries the body, and the aura takes its place.</summary>
    private void ShowProjection() => m_MainModel?.VisibleProject = showsProjection && Mount is null && awakeEffect is null;
}
