namespace Game;

/// <summary>The hero: the character of the person at this client.</summary>
public partial class MainPlayer : Player
{
    public MainPlayer(uint id) : base(id)
    {
        ObjectType = EObjectType.MainPlayer;
        IsEnableHover = false;
        m_bShowProject = true;
        HeadBoardType = EUIPanel.ePlayerHead;
    }

    /// <summary>The side on which the hero fights.</summary>
    public EBattleGroupType group { get; set; }

    public override AttrGameObject objAttr => Attributes<AttrMainPlayer>();

    public AttrMainPlayer m_AttrMainPlayer => (AttrMainPlayer)objAttr;

    /// <summary>Where the hero will stand, and how turned, when a sub-scene fades in.</summary>
    public Vector3 CacheSceneInitPos { get; set; }

    public Vector3 CacheSceneInitDir { get; set; }

    public bool AutoMoveTo(Vector3 target, EAnimName animation, bool showsEffect, Action? done) =>
        throw new NotSupportedException("The hero can't walk to a point yet");

    /// <summary>Walks to an object and uses it.</summary>
    public bool AutoMoveTo(QVGameObject target) => throw new NotSupportedException("The hero can't walk to an object yet");

    /// <summary>A world object has come into sight.</summary>
    public void OnObjectAppear(byte objectType, QVGameObject obj)
    {
    }

    /// <summary>Ends the hero's movement. He can't walk yet, so there is nothing to end.</summary>
    public void StopMoveTo(bool tellServer)
    {
    }

    public void NavigateTo(MainPlayerStateNavigate.NavigateInfo target) => throw new NotSupportedException("The hero can't walk to places yet");

    /// <summary>Walks to the monster of the present sub-scene.</summary>
    public void NavigateKill(uint duplicateId) => throw new NotSupportedException("The hero can't walk to monsters yet");

    public bool KeyMove(float dir_x, float dir_y) => throw new NotSupportedException("Steering the hero is not built yet");
}
