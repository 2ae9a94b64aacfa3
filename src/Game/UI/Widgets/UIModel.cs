/*
 * Holds one model and passes placing, scaling and turning on to it; until a model is set, those
 * calls do nothing.
 */
namespace Game;

/// <summary>Stands a model among the widgets of a panel, lit and turned like a thing of the world.</summary>
public class UIModel
{
    private const float Step = 5;

    private QVG3dModel? m_ObjectModel;

    public bool Init(QVG3dModel? model)
    {
        SetObjectModel(model);
        return true;
    }

    public void SetObjectModel(QVG3dModel? model)
    {
        // Null leaves the former model in place, and Init still answers true.
        if (model is null)
            return;
        m_ObjectModel = model;
        model.PlayAnimation(EAnimName.Idle, 1, false, 0);
        model.Layer = ELayer.Layer_UI_2D;
    }

    public void SetPosition(SceneObject parent, Vector3 localPosition)
    {
        // The parent is set first, so the position counts from the new one.
        if (m_ObjectModel is { } model)
            (model.Parent, model.LocalPosition) = (parent, localPosition);
    }

    public void SetScale(Vector3 scale)
    {
        if (m_ObjectModel is { } model)
            model.Scale = scale;
    }

    public void SetRotationL() => Turn(Step);

    public void SetRotationR() => Turn(-Step);

    private void Turn(float degrees)
    {
        // Adds to the present direction: three calls to SetRotationL turn it 15 degrees about y.
        if (m_ObjectModel is { } model)
            model.Direction += new Vector3(0, degrees, 0);
    }
}
