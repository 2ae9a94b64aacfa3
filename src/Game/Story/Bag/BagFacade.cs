namespace Game;

/// <summary>The item bag. Its windows are scripts.</summary>
public class BagFacade : QVFacade
{
    private BagService m_service = null!;

    public override void Init() => m_service = BagService.instance;

    public override void Startup() => m_service.Init();
}
