/*
 * Works out factor times distance plus first value and writes the result to one property of Obj.
 * Apply settles the names of component and property, then SetPlace handles the object's own scale
 * and SetParticles a particle system. mValueType chooses which pair of company and init fields
 * counts; a combination that fits no branch changes nothing.
 */
namespace Game;

/// <summary>
/// One property that grows with a distance. Component and property are given by name, or chosen from the known ones.
/// </summary>
[Stored]
public class QVEffectDiyScaleData
{
    public enum ComponentType
    {
        None = 0,
        ParticleSystem = 1,
        Renderer = 2,

        /// <summary>The object's own place.</summary>
        SceneObject = 3,
    }

    public enum PropertyType
    {
        None = 0,
        LocalScale = 1,
        StartSize = 2,
        StartSpeed = 3,
        LengthScale = 4,
    }

    public enum valueType
    {
        eFloat = 0,
        eVector3 = 1,
        eVector2 = 2,
    }

    public SceneObject? Obj;
    public string comp = "";
    public string propertyVar = "";
    public ComponentType mComponentType;
    public valueType mValueType;
    public PropertyType mPropertyType;
    public float initValueFloat;
    public float companyValueFloat;
    public Vector3 initValueVec3;
    public Vector3 companyValueVec3;
    public Vector2 initValueVec2;
    public Vector2 companyValueVec2;

    internal void Apply(float company)
    {
        if (Obj.Alive() is not { } part)
            return;
        // A given name wins over the choice. The enum's member names must equal the class names,
        // since the component is looked up by this text.
        if (comp.Length == 0 && mComponentType != ComponentType.None)
            comp = mComponentType.ToString();
        // This text is compared with the names of the real properties, so the members of
        // PropertyType must match them.
        if (propertyVar.Length == 0 && mPropertyType != PropertyType.None)
            propertyVar = mPropertyType.ToString();
        if (comp == nameof(SceneObject))
            SetPlace(part, company);
        else if (part.GetComponent(comp) is ParticleSystem particles)
            SetParticles(particles, company);
    }

    private void SetPlace(SceneObject part, float company)
    {
        if (propertyVar == nameof(part.LocalScale) && mValueType == valueType.eVector3)
            part.LocalScale = company * companyValueVec3 + initValueVec3;
    }

    private void SetParticles(ParticleSystem particles, float company)
    {
        if (mValueType == valueType.eVector3)
            return;
        // Two numbers are the bounds of a value that varies.
        var value = company * companyValueVec2 + initValueVec2;
        // With distance 10, factor 0.5 and first value 2 the float is 7. With distance 4, factors
        // (0.5, 1) and first values (1, 2) the bounds are 3 and 6.
        Spread range = mValueType == valueType.eFloat ? company * companyValueFloat + initValueFloat : new Spread(value.x, value.y);
        switch (propertyVar)
        {
            case nameof(particles.StartSize):
                particles.StartSize = range;
                break;
            case nameof(particles.StartSpeed):
                particles.StartSpeed = range;
                break;
            case nameof(particles.LengthScale) when mValueType == valueType.eFloat:
                particles.LengthScale = range.least;
                break;
        }
    }
}
